const longestLoad = 20_000
/** For a file that was waited for in vain, and may have come since. */
const secondLook = 5000

const late = new Set<string>()

/** It may still come, and the user may have gone on with something else. */
export class LateCode extends Error {}

/** All code that comes later passes here: a file that neither comes nor fails counts as lost, like one that has failed. */
export function codeInTime<Code>(file: string, code: Promise<Code>): Promise<Code> {
  let timer: ReturnType<typeof setTimeout>
  const lost = new Promise<never>((_, reject) => {
    const giveUp = () => {
      late.add(file)
      const failure = new LateCode('code did not come in time')
      dispatchEvent(Object.assign(new Event('vite:preloadError'), { payload: failure }))
      reject(failure)
    }
    timer = setTimeout(giveUp, late.has(file) ? secondLook : longestLoad)
  })
  return Promise.race([code, lost]).finally(() => clearTimeout(timer))
}
