import type { GuideStep } from '@/components/vardo-guide/guide'

/**
 * The first-use hints of the user tab. Each darkens the screen and leaves one spot bright: first the portrait, then the
 * first menu entry.
 */
export const guideSteps: GuideStep[] = [
  {
    transparentSpace: {
      margin: '154rpx 0 0 calc(100% - 170rpx - 76rpx)',
      width: '170rpx',
      height: '170rpx',
      boxShadow: 'rgba(0, 0, 0, .6) 0 0 0 120vh',
      borderRadius: '50%',
    },
    label: '点击这里，编辑个人信息',
    pos: 'leftbottom',
  },
  {
    transparentSpace: {
      margin: 'calc(580rpx - 40rpx + 12rpx) 12rpx 0 40rpx',
      width: '90%',
      height: '72rpx',
      boxShadow: 'rgba(0, 0, 0, .6) 0 0 0 100vh',
      borderRadius: '32rpx',
    },
    label: '点击这里，进行企业认证',
    pos: 'bottom',
    tipsBox: {},
  },
]
