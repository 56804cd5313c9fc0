import { closeToast, showToast } from 'vant/es/toast'
import 'vant/es/toast/style'

interface ToastOptions {
  icon?: 'none' | 'success' | 'error'
  /** Milliseconds; long texts stay longer by themselves. */
  duration?: number
  /** Comes after a notice that the same tap has brought, in place of covering it; not again after the same text. */
  waits?: boolean
}

const types = { none: 'text', success: 'success', error: 'fail' } as const

/** Stands there before any notice does: screen readers tell only what changes in it. */
const announcer = document.body.appendChild(document.createElement('div'))
announcer.setAttribute('role', 'status')
/** Vant would have it a dialog that takes the focus. */
const look = { teleport: announcer, role: 'none', tabindex: undefined, duration: 0 }

let isLoading = false
/** The notice on the screen. */
let shown = ''
/** Vant's own timer would go on where the same text is shown again. */
let timer: ReturnType<typeof setTimeout> | undefined
/** Until then the notice is to be read, unless the user goes on before. */
let readUntil = 0
let lastText = ''
addEventListener(
  'pointerdown',
  () => {
    readUntil = 0
  },
  { capture: true },
)

/** A short notice over whatever is open; it outlives a change of pages. */
export function toast(text: string, { waits, ...options }: ToastOptions = {}) {
  if (!text) return
  const rest = readUntil - Date.now()
  if (waits && rest > 0 && text === lastText) return
  clearTimeout(timer)
  if (waits && rest > 0) {
    timer = setTimeout(() => toast(text, options), rest)
    return
  }
  const { icon = 'none', duration = Math.min(Math.max(2000, text.length * 100), 8000) } = options
  isLoading = false
  lastText = text
  readUntil = Date.now() + duration
  shown = text
  showToast({ ...look, message: text, type: types[icon], wordBreak: 'break-word' })
  timer = setTimeout(endToast, duration)
}

function endToast() {
  shown = ''
  closeToast()
}

/** A dialog that says the same takes the notice's place. */
export function yieldToast(dialog = '') {
  if (shown && dialog.includes(shown)) endToast()
}

/** Blocks the whole app until `hideLoading`, for its own update alone: whatever a page does is a `runStep`. */
export function showLoading(text: string) {
  isLoading = true
  shown = ''
  readUntil = 0
  clearTimeout(timer)
  showToast({ ...look, message: text, type: 'loading', forbidClick: true })
}

/** A notice that has taken its place since stays to be read. */
export function hideLoading() {
  if (isLoading) closeToast()
  isLoading = false
}
