/** After so many milliseconds, a file that has neither arrived nor failed counts as late. */
const longestLoad = 20_000
/** Milliseconds to wait when a late file is imported again: fewer, since its first request is still running. */
const secondLook = 5000

/** The requests that took longer than `longestLoad` and are still running, by their file. */
const late = new Map<string, Promise<unknown>>()

/**
 * Thrown for a file that takes long to load, but may still arrive. Ask the user before you reload the app because of
 * it: they may be writing something by now.
 */
export class LateCode extends Error {}

/**
 * The build passes every `import()` through here. If a file neither arrives nor fails, the caller gets a `LateCode`
 * error after a while. Another call for the file then goes on waiting for the same request.
 */
export function codeInTime<Code>(file: string, load: () => Promise<Code>): Promise<Code> {
  const isLate = late.has(file)
  const code = isLate ? (late.get(file) as Promise<Code>) : load()
  const forget = () => late.delete(file)
  code.then(forget, forget)
  let timer: ReturnType<typeof setTimeout>
  const lost = new Promise<never>((_, reject) => {
    const giveUp = () => {
      late.set(file, code)
      const failure = new LateCode('code did not come in time')
      dispatchEvent(Object.assign(new Event('vite:preloadError'), { payload: failure }))
      reject(failure)
    }
    timer = setTimeout(giveUp, isLate ? secondLook : longestLoad)
  })
  return Promise.race([code, lost]).finally(() => clearTimeout(timer))
}
