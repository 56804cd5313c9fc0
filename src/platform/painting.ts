/**
 * Settles once the screen shows what was rendered last. Work that must not delay that waits for it. In the background,
 * where nothing is painted, it settles after half a second.
 */
export const afterPaint = () =>
  new Promise<void>(resolve => {
    requestAnimationFrame(() => setTimeout(resolve))
    setTimeout(resolve, 500)
  })

export const pause = (ms: number) => new Promise<void>(resolve => setTimeout(resolve, ms))
