/**
 * A length in the app's unit `rpx` (750 are the width of a page) for inline styles: the build converts this unit only
 * in style sheets.
 */
export const rpx = (count: number | string) => `calc(var(--rpx) * ${Number(count)})`

/** A length for CSS: "30rpx" as `rpx` gives it, a number as pixels, and any other text unchanged. */
export const cssLength = (length: string | number) =>
  typeof length === 'number' ? `${length}px` : length.replace(/(-?[\d.]+)rpx/g, (_, count: string) => rpx(count))
