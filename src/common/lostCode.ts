import { restartApp, toast } from '@/platform'
import { canReload } from '@/platform/network'
import { userConfirms } from './modal'

const lost = new WeakSet<Error>()
addEventListener('vite:preloadError', ({ payload }) => lost.add(payload))

/** Whether something failed because a file of the app's own code did not load. */
export const isLostCode = (reason: unknown) => lost.has(reason as Error)

/**
 * Reloads the app, or shows a toast if its server cannot be reached. Calling `import()` again would not help: once it
 * has failed, some browsers do not request the file again until the app is reloaded.
 */
async function reloadForCode() {
  if (await canReload()) restartApp()
  else toast('网络连接不可用，请稍后重试')
}

async function offerReload() {
  const isMeant = await userConfirms({
    title: '加载失败',
    content: '请检查网络后重新加载，未提交的内容需要重新填写',
    confirmText: '重新加载',
  })
  if (isMeant) await reloadForCode()
}

const typed = 'data-typed'
addEventListener('input', ({ target }) => target instanceof Element && target.toggleAttribute(typed, true))
const isSomethingTyped = () => [...document.querySelectorAll<HTMLInputElement>(`[${typed}]`)].some(field => field.value)

let offered: Promise<void> | undefined

/**
 * Tells the user that a file of the app's code did not load, and offers to reload the app. If this dialog is open
 * already, no second dialog opens.
 */
export const tellLostCode = () => (offered ??= offerReload().finally(() => (offered = undefined)))

/**
 * For the button that stands in place of a part of a page whose code did not load: reloads the app. If a field holds
 * typed text, the user must confirm this first, since the text would be lost.
 */
export const reloadForPart = () => (isSomethingTyped() ? tellLostCode() : reloadForCode())
