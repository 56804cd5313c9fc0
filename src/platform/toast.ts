import { closeToast, showToast } from 'vant/es/toast'
import 'vant/es/toast/style'

export interface ToastOptions {
  icon?: 'none' | 'success' | 'error'
  /** Milliseconds; long texts stay longer by themselves. */
  duration?: number
}

const types = { none: 'text', success: 'success', error: 'fail' } as const

let isLoading = false
/** The kit's own timer would go on where the same text is shown again. */
let timer: ReturnType<typeof setTimeout> | undefined

/** A short notice over whatever is open; it outlives a change of pages. */
export function toast(text: string, { icon = 'none', duration }: ToastOptions = {}) {
  if (!text) return
  isLoading = false
  clearTimeout(timer)
  showToast({ message: text, type: types[icon], duration: 0, wordBreak: 'break-word', closeOnClick: true })
  timer = setTimeout(closeToast, duration ?? Math.min(Math.max(2000, text.length * 100), 8000))
}

/** Blocks every tap until `hideLoading`. */
export function showLoading(text = '加载中', { mask = true } = {}) {
  isLoading = true
  clearTimeout(timer)
  showToast({ message: text, type: 'loading', duration: 0, forbidClick: mask })
}

/** A notice that has taken its place since stays to be read. */
export function hideLoading() {
  if (isLoading) closeToast()
  isLoading = false
}
