import { askUser, tellUser, type ModalOptions } from '@/common/modal'
import { openPage, toast, usePage, type OpenOptions } from '@/platform'
import { refusalCode, refusalMsg } from '@/util/request'

// The common values for `end` of `useSubmit`.

type Path = Parameters<typeof openPage>[0]
type End = (() => Promise<unknown>) & { elsewhere?: string }

/** Milliseconds for the notice before its page closes. */
const readingTime = 800
const toRecords = { title: '提交成功', content: '点击确定跳转提交记录' }

/**
 * Opens the next page in place of the form. If that does not load, the form closes all the same: left open, it could be
 * sent again.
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

/** For a next page that tells the result by itself. */
export function thenReplace(path: Path): End {
  const page = usePage()
  return () => giveWay(page, path)
}

/** A dialog; the form's page stays open. */
export const thenTell = (message: string | ModalOptions): End =>
  Object.assign(() => tellUser(message), {
    elsewhere: typeof message === 'string' ? message : message.title || message.content,
  })

function dialogThen(step: () => Promise<unknown>, dialog: ModalOptions): End {
  const end = async () => {
    const answer = await askUser({ ...dialog, showCancel: false })
    // Open nothing more if the dialog was closed without a tap, for instance because the sign-in page has opened.
    if (answer !== 'none') await step()
  }
  return Object.assign(end, { elsewhere: dialog.title })
}

/** The records open above the form. */
export function dialogThenOpen(path: Path, dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(async () => (await page.whenOnTop()) && openPage(path), dialog)
}

/** The records take the form's place. */
export function dialogThenReplace(path: Path, dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(() => giveWay(page, path), dialog)
}

/** The records lie below the form. */
export function dialogThenBack(dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(() => page.close(), dialog)
}

/** For `refused`: the backend's words in a dialog, even if the request client has already shown them as a toast. */
export const inDialog =
  (title = '提示') =>
  async (text: string, error: unknown) => {
    const content = (refusalCode(error) !== 401 && refusalMsg(error)) || text
    if (content) await tellUser({ title, content })
  }
