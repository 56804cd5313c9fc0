const longestLoad = 20_000
/** For a file that was waited for in vain, and may have come since. */
const secondLook = 5000

/** By its file, what is still under way after its time. */
const late = new Map<string, Promise<unknown>>()

/** It may still come, and the user may have gone on with something else. */
export class LateCode extends Error {}

/**
 * All code that comes later passes here: whoever waits for a file that neither comes nor fails hears so after a while. To
 * ask again is to wait on.
 */
export function codeInTime<Code>(file: string, load: () => Promise<Code>): Promise<Code> {
  const isLate = late.has(file)
  // Asked again, the browser may answer without the styles that belong to it.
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
