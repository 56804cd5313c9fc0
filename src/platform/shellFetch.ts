/** The shell's own `fetch` pays no heed to a signal: a silent server would leave a request open for ever. */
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
