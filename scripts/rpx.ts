import type { Plugin } from 'postcss'

const rpx = /(-?\d*\.?\d+)rpx/g
const px = /(-?\d*\.?\d+)px/g
const scaled = (value: string, factor: number) => `calc(var(--rpx) * ${Number(value) * factor})`

/**
 * Sizes in rpx (750 = the app's width) become lengths that follow the window. The component kit is drawn for 375 px,
 * so its px count double; hairlines of 1 px stay.
 */
export const rpxUnits = (): Plugin => ({
  postcssPlugin: 'rpx-units',
  Declaration(declaration) {
    // The letters of an embedded font are no sizes.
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
