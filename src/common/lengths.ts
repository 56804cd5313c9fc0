/** A length in the app's unit (750 = the window's width) for inline styles, which the build step does not see. */
export const rpx = (count: number | string) => `calc(var(--rpx) * ${Number(count)})`

/** The same for a text such as "30rpx"; numbers are pixels, other lengths stay. */
export const cssLength = (length: string | number) =>
  typeof length === 'number' ? `${length}px` : length.replace(/(-?[\d.]+)rpx/g, (_, count: string) => rpx(count))
