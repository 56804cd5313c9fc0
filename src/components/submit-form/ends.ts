import { askUser, tellUser, type ModalOptions } from '@/common/modal'
import { openPage, toast, usePage, type OpenOptions } from '@/platform'
import { refusalCode, refusalMsg } from '@/util/request'

// Each function here makes an option for `useSubmit`: `inDialog()` makes `refused`, every other one makes `end`.

type Path = Parameters<typeof openPage>[0]
type End = (() => Promise<unknown>) & { elsewhere?: string }

/** Milliseconds for which the user can read the notice before the page closes. */
const readingTime = 800
const toRecords = { title: '提交成功', content: '点击确定跳转提交记录' }

/**
 * Opens the next page in place of the form. If the next page does not load, closes the form all the same: left open, it
 * could be sent again.
 */
async function giveWay(page: ReturnType<typeof usePage>, ...next: Parameters<typeof page.replace>) {
  const isOpen = await page.replace(...next)
  if (!isOpen) await page.close()
  return isOpen
}

function toastThen(success: string, step: () => Promise<unknown>): End {
  const end = async () => {
    toast(success, { icon: 'success' })
    await step()
  }
  return Object.assign(end, { elsewhere: success })
}

export function toastThenBack(text: string, delay = readingTime) {
  const page = usePage()
  return toastThen(text, () => page.close(delay))
}

export function toastThenReplace(text: string, path: Path, options?: OpenOptions, delay = readingTime) {
  const page = usePage()
  return toastThen(text, () => giveWay(page, path, options, delay))
}

/** Opens the next page in place of the form, without a notice: the next page itself must show the result. */
export function thenReplace(path: Path): End {
  const page = usePage()
  return () => giveWay(page, path)
}

/** Tells the result in a dialog, and leaves the form open. */
export const thenTell = (message: string | ModalOptions): End =>
  Object.assign(() => tellUser(message), {
    elsewhere: typeof message === 'string' ? message : message.title || message.content,
  })

function dialogThen(step: () => Promise<unknown>, dialog: ModalOptions): End {
  const end = async () => {
    const answer = await askUser({ ...dialog, showCancel: false })
    // Stop here if nobody has tapped the dialog's button: the form was closed meanwhile.
    if (answer !== 'none') await step()
  }
  return Object.assign(end, { elsewhere: dialog.title })
}

/**
 * Shows a dialog, then opens the list of records (`path`). The form stays open: going back from the list leads to the
 * form.
 */
export function dialogThenOpen(path: Path, dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(async () => (await page.whenOnTop()) && openPage(path), dialog)
}

/** Shows a dialog, then opens the list of records (`path`) in place of the form. */
export function dialogThenReplace(path: Path, dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(() => giveWay(page, path), dialog)
}

/** Shows a dialog, then closes the form, so that the user is back on the page from which they opened it. */
export function dialogThenBack(dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(() => page.close(), dialog)
}

/**
 * For the option `refused`: shows the backend's reason in a dialog, even if the request client has already shown it as
 * a toast. Only an expired login (401) gets no second notice.
 */
export const inDialog =
  (title = '提示') =>
  async (text: string, error: unknown) => {
    const content = (refusalCode(error) !== 401 && refusalMsg(error)) || text
    if (content) await tellUser({ title, content })
  }
