import type { GuideStep } from '@/components/vardo-guide/guide'

/**
 * The first-use hints of the classic home: where to switch the area, read the messages and open the door code. A
 * floating ball opens the door code; `ball` is its position in pixels.
 */
export const guideList = (ball: { x: number; y: number }): GuideStep[] => [
  {
    label: '点击这里，切换园区',
    pos: 'bottom',
    transparentSpace: {
      marginTop: 'calc(var(--safe-top) + 8rpx)',
      marginLeft: '12rpx',
      width: '70%',
      height: '72rpx',
      borderRadius: '32rpx',
    },
  },
  {
    label: '点击这里，查看最新消息通知',
    pos: 'leftbottom',
    transparentSpace: {
      marginTop: 'calc(var(--safe-top) + 8rpx)',
      marginLeft: 'calc(100% - 160rpx)',
      width: '72rpx',
      height: '72rpx',
      borderRadius: '36rpx',
    },
  },
  {
    label: '点击这里，打开通行二维码',
    pos: 'top',
    transparentSpace: {
      marginTop: `calc(${ball.y}px - 16rpx)`,
      marginLeft: `calc(${ball.x}px - 16rpx)`,
      width: '128rpx',
      height: '128rpx',
      borderRadius: '64rpx',
    },
  },
]
