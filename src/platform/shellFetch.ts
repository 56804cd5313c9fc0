/**
 * Makes `fetch` reject when its signal is aborted. The phone shell's own `fetch` ignores signals, so that a request to
 * a silent server would never end.
 */
export function heedSignals() {
  const send = globalThis.fetch
  globalThis.fetch = (resource, options) => {
    const signal = options?.signal
    if (!signal) return send(resource, options)
    const given = new Promise<never>((_resolve, reject) => {
      const giveUp = () => reject(new DOMException('nobody waits for it', 'AbortError'))
      if (signal.aborted) giveUp()
      signal.addEventListener('abort', giveUp, { once: true })
    })
    return Promise.race([send(resource, options), given])
  }
}
