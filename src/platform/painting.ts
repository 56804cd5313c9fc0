/**
 * Settles once the screen shows what was rendered last, for work that must not hold up a picture. A timer stands in
 * where nothing is painted, as in the background.
 */
export const afterPaint = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve))
    setTimeout(resolve, 500)
  })

export const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))
