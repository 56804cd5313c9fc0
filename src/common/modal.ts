import { reactive } from 'vue'
import { copyOf, onRelaunch, pause, topPage, whenOnTop, yieldToast } from '@/platform'

export type ModalAction = 'confirm' | 'cancel' | ''
interface ModalAnswer {
  confirm?: true
  cancel?: true
}

export interface ModalOptions {
  title?: string
  content?: string
  align?: 'left' | 'center' | 'right'
  cancelText?: string
  cancelColor?: string
  confirmText?: string
  confirmColor?: string
  showCancel?: boolean | 'true' | 'false'
}

export type ModalLook = Required<ModalOptions>

/** The dialog's default texts and colours. For `title` and `align`, `$showModal` has defaults of its own. */
export const modalLook: ModalLook = {
  title: '提示',
  content: '',
  align: 'center',
  cancelText: '取消',
  cancelColor: '#8F8F8F',
  confirmText: '确定',
  confirmColor: '#CDA777',
  showCancel: true,
}

/**
 * Milliseconds between two dialogs: the answer to the first may open a page, and the next question must not appear over
 * a page that it is not about.
 */
const leadTime = 300

/**
 * A dialog above all pages, drawn from `state`. It closes when the user taps a button, when `relaunch` closes all
 * pages, or when `show` replaces it with a new one.
 */
function createDialog<Look extends object>(look: Look) {
  const state = reactive({ isOpen: false, turn: 0, look }) as { isOpen: boolean; turn: number; look: Look }
  let settle: ((action: ModalAction) => void) | undefined
  let round = 0
  const waiting = new Set<() => void>()

  const answer = (action: ModalAction) => {
    state.isOpen = false
    settle?.(action)
    settle = undefined
    for (const goOn of waiting) goOn()
    waiting.clear()
  }
  onRelaunch(() => {
    round += 1
    answer('')
  })

  /**
   * Waits while a dialog is open, and then a moment longer, since the user's answer may open a page. False if
   * `relaunch` has closed all pages meanwhile.
   */
  async function isFree() {
    const asked = round
    while (state.isOpen) {
      await new Promise<void>(resolve => waiting.add(resolve))
      if (asked === round) await pause(leadTime)
    }
    return asked === round
  }

  const show = (shown: Look) =>
    new Promise<ModalAnswer>((resolve, reject) => {
      answer('')
      Object.assign(state, { isOpen: true, turn: state.turn + 1, look: shown })
      settle = action => (action ? resolve({ [action]: true }) : reject('弹窗异常'))
    })
  return { state, show, answer, isFree }
}

export type Dialog<Look extends object> = ReturnType<typeof createDialog<Look>>

export const modal = createDialog(modalLook)

/**
 * Shows a dialog, and resolves to the button that the user taps. Rejects if a dialog is open already, or if `relaunch`
 * closes this dialog before a tap.
 */
export function $showModal(options: ModalOptions = {}): Promise<ModalAnswer> {
  if (modal.state.isOpen) return Promise.reject('不允许重复打开弹窗')
  yieldToast(options.content)
  // `copyOf` drops an option that is undefined, so that it gets its default from `modalLook`: `{ title: undefined }`
  // shows the title 提示. If `title` is not given at all, the dialog has no title.
  return modal.show({ ...modalLook, ...copyOf({ title: '', align: 'left', ...options } as ModalOptions) })
}

/**
 * Asks the user in a dialog. If another one is open, waits until it has closed and the asking page is on top again.
 * Returns "none" if that page was closed meanwhile, or if the dialog closes without a tap. Never rejects.
 */
export async function askUser(options: ModalOptions): Promise<'confirm' | 'cancel' | 'none'> {
  const page = topPage.value
  while (modal.state.isOpen) if (!(await modal.isFree()) || (page && !(await whenOnTop(page)))) return 'none'
  try {
    const { confirm } = await $showModal(options)
    return confirm ? 'confirm' : 'cancel'
  } catch {
    return 'none'
  }
}

export const userConfirms = async (options: ModalOptions) => (await askUser(options)) === 'confirm'

const unread = new Set<{ text: string; page: unknown; reading: Promise<unknown> }>()

/**
 * Shows a message with one button, and resolves when the user taps the button or leaves the page for good. If two parts
 * of a page show the same message at the same time, it appears once, and both wait for it.
 */
export async function tellUser(message: string | Omit<ModalOptions, 'showCancel'>): Promise<void> {
  const options = typeof message === 'string' ? { title: '提示', content: message } : message
  const text = JSON.stringify(options)
  const page = topPage.value
  const same = [...unread].find(one => one.text === text && one.page === page)
  if (same) return void (await same.reading)
  const told = { text, page, reading: askUser({ ...options, showCancel: false }) }
  unread.add(told)
  await told.reading
  unread.delete(told)
}

export type PackageType = 'wgt' | 'apk'

interface UpdateModalOptions extends ModalOptions {
  version?: string
  tipList?: string[]
  /**
   * Path of the update's package on the file server. An update from the app store has neither this nor a `packageType`.
   */
  downUrl?: string
  packageType?: PackageType
}

export const updateLook = {
  ...modalLook,
  version: '',
  tipList: [
    '[首页] 改版大升级，全新视觉，精彩内容，等你来看',
    '[服务] 改版大升级，全新视觉，精彩内容，等你来看',
    '修复已知问题，提升性能和稳定性，使用更快更畅爽',
  ],
  downUrl: '',
  packageType: undefined as PackageType | undefined,
  cancelText: '稍后再说',
  confirmText: '立即体验',
}

export const updateModal = createDialog(updateLook)

export const $showUpdateModal = (options: UpdateModalOptions = {}) =>
  updateModal.show({ ...updateLook, ...copyOf({ title: '', ...options }) } as typeof updateLook)
