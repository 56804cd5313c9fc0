const longestLoad = 20_000

/** All code that comes later passes here: a file that neither comes nor fails counts as lost, like one that has failed. */
export function codeInTime<Code>(code: Promise<Code>): Promise<Code> {
  let timer: ReturnType<typeof setTimeout>
  const lost = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      const failure = new Error('code did not come in time')
      dispatchEvent(Object.assign(new Event('vite:preloadError'), { payload: failure }))
      reject(failure)
    }, longestLoad)
  })
  return Promise.race([code, lost]).finally(() => clearTimeout(timer))
}
