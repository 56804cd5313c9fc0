/**
 * Settles once the screen shows what was rendered last. Wait for it before work that would delay the painting. In the
 * background, where nothing is painted, it settles after half a second.
 */
export const afterPaint = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve))
    setTimeout(resolve, 500)
  })

export const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))
