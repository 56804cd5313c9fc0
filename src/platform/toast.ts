import { closeToast, showToast } from 'vant/es/toast'
import 'vant/es/toast/style'

interface ToastOptions {
  icon?: 'none' | 'success' | 'error'
  /** Milliseconds. By default, a notice with a long text stays longer. */
  duration?: number
  /**
   * The new notice waits until the one on the screen has had its full time, or is dropped if both have the same text.
   * If the user has tapped since the old one appeared, the new one replaces it immediately.
   */
  waits?: boolean
}

const types = { none: 'text', success: 'success', error: 'fail' } as const

/**
 * Holds the notices. It is there from the start, since screen readers announce only what changes in an element that
 * exists already.
 */
const announcer = document.body.appendChild(document.createElement('div'))
announcer.setAttribute('role', 'status')
/** Keeps Vant from making the notice a dialog that takes the focus, and from closing it (see `timer`). */
const look = { teleport: announcer, role: 'none', tabindex: undefined, duration: 0 }

let isLoading = false
/** The text of the notice on the screen; empty if there is none. `lastText` keeps it after the notice has closed. */
let shown = ''
/**
 * Closes the notice after its time, or replaces it by a notice that waits. Vant's own timer would not start anew when
 * the same text is shown again.
 */
let timer: ReturnType<typeof setTimeout> | undefined
/** Until this time (in ms) a new notice with `waits` is held back; 0 once the user has tapped. */
let readUntil = 0
let lastText = ''
addEventListener(
  'pointerdown',
  () => {
    readUntil = 0
  },
  { capture: true },
)

/** Shows a short notice above everything else. It stays while pages change. */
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

/** Called when a dialog opens: closes the notice if the dialog contains the same text. */
export function yieldToast(dialog = '') {
  if (shown && dialog.includes(shown)) endToast()
}

/**
 * Blocks the whole app until `hideLoading`. Only for installing an update of the app: a save or payment on a page uses
 * `runStep`, which blocks only that page.
 */
export function showLoading(text: string) {
  isLoading = true
  shown = ''
  readUntil = 0
  clearTimeout(timer)
  showToast({ ...look, message: text, type: 'loading', forbidClick: true })
}

/** Closes the loader, but not a notice that has replaced it. */
export function hideLoading() {
  if (isLoading) closeToast()
  isLoading = false
}
