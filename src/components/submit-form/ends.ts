import { askUser, tellUser, type ModalOptions } from '@/common/modal'
import { openPage, toast, usePage, type OpenOptions } from '@/platform'
import { refusalCode, refusalMsg } from '@/util/request'

// The common ways for `useSubmit` to end. None of them moves a user who has gone elsewhere meanwhile.

type Path = Parameters<typeof openPage>[0]

const readingTime = 800
const toRecords = { title: '提交成功', content: '点击确定跳转提交记录' }

export function toastThenBack(text: string, delay = readingTime) {
  const page = usePage()
  return () => {
    toast(text, { icon: 'success' })
    return page.close(delay)
  }
}

export function toastThenReplace(text: string, path: Path, options?: OpenOptions, delay = readingTime) {
  const page = usePage()
  return () => {
    toast(text, { icon: 'success' })
    return page.replace(path, options, delay)
  }
}

/** The next page tells the result by itself; only a user who has left gets a notice. */
export function thenReplace(path: Path) {
  const page = usePage()
  return async () => (page.isOnTop() ? page.replace(path) : toast(toRecords.title, { icon: 'success' }))
}

function dialogThen(step: () => Promise<unknown>, dialog: ModalOptions) {
  const page = usePage()
  return async () => {
    const answer = page.isOnTop() ? await askUser({ ...dialog, showCancel: false }) : 'none'
    if (answer === 'none') toast(toRecords.title, { icon: 'success' })
    else if (page.isOnTop()) await step()
  }
}

/** The records open above the form. */
export const dialogThenOpen = (path: Path, dialog: ModalOptions = toRecords) => dialogThen(() => openPage(path), dialog)

/** The records take the form's place. */
export function dialogThenReplace(path: Path, dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(() => page.replace(path), dialog)
}

/** The records lie below the form. */
export function dialogThenBack(dialog: ModalOptions = toRecords) {
  const page = usePage()
  return dialogThen(() => page.close(), dialog)
}

/** For `refused`: the backend's words in a dialog, also where the client has shown them as a notice. */
export const inDialog =
  (title = '提示') =>
  async (_text: string, error: unknown) => {
    const [code, msg] = [refusalCode(error), refusalMsg(error)]
    const content = typeof error === 'string' ? error : code !== undefined && code !== 401 && msg
    if (content) await tellUser({ title, content })
  }
