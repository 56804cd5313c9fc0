import { reactive } from 'vue'
import { $setting } from './setting'

interface TipsOptions {
  title?: string
  content: string
  confirmText?: string
  cancelText?: string
  showCancel?: boolean
  confirm?: () => void
  cancel?: () => void
}

const look = { title: '提示', content: '', confirmText: '确定', cancelText: '取消', showCancel: true }

/** The banner at the top of the screen, under the phone's status bar. The page behind it stays usable. */
export const tips = reactive({ isShow: false, options: look as TipsOptions })

export const NativeTips = {
  /** Shows a banner, unless another one is open. */
  showTips(options: TipsOptions) {
    if (tips.isShow) return
    Object.assign(tips, { isShow: true, options: { ...look, ...options } })
  },
  hide() {
    tips.isShow = false
  },
}

export const tellOffline = () =>
  NativeTips.showTips({
    title: '断网提示',
    content: '网络连接不可用',
    confirmText: '检查网络',
    cancelText: '暂不处理',
    confirm: $setting.setNet,
  })

/** Says why the app needs a permission, while the system asks the user for it. */
export const explanation = reactive({ isShow: false, title: '', content: '' })
