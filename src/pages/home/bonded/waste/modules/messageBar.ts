/*
 * Shows a notice for two seconds, as a success or as a warning.
 */
import { showNotify } from 'vant'
import 'vant/es/notify/style/index'

const bar = (type: 'success' | 'warning') => (message: string) =>
  void showNotify({ type, message, duration: 2000, className: 'van-safe-area-top' })

export const tellDone = bar('success')
export const warn = bar('warning')
