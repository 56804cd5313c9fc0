import type { Plugin } from 'postcss'

const rpx = /(-?\d*\.?\d+)rpx/g
const px = /(-?\d*\.?\d+)px/g
const scaled = (value: string, factor: number) => `calc(var(--rpx) * ${Number(value) * factor})`

/**
 * Turns sizes in rpx into lengths that grow with the app's width, which is always 750rpx. Vant's styles are made for a
 * width of 375px, so each px in them counts as 2rpx, except for lines of 1px.
 */
export const rpxUnits = (): Plugin => ({
  postcssPlugin: 'rpx-units',
  Declaration(declaration) {
    // Skip embedded fonts, since their encoded data may happen to look like a size.
    if (declaration.prop === 'src') return
    if (rpx.test(declaration.value)) {
      declaration.value = declaration.value.replace(rpx, (_, value: string) => scaled(value, 1))
    }
    const isKit = declaration.source?.input.file?.includes('node_modules/vant/')
    if (isKit && px.test(declaration.value)) {
      declaration.value = declaration.value.replace(px, (all, value: string) =>
        Math.abs(Number(value)) <= 1 ? all : scaled(value, 2),
      )
    }
    rpx.lastIndex = 0
    px.lastIndex = 0
  },
})
