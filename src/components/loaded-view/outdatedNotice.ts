import { modal } from '@/common/modal'
import { notRefreshed } from '@/common/texts'
import { toast, usePage } from '@/platform'
import { refusalText } from '@/util/request'

/**
 * Returns a function to call when a list or record could not be reloaded. It tells the user in a toast, since the old
 * data on the screen looks up to date. The toast waits until this page is on top and no dialog is open. It is left out
 * if `isCurrent` returns false by then, because a newer request has begun.
 */
export function useOutdatedNotice() {
  const page = usePage()
  return async (error: unknown, isCurrent: () => boolean) => {
    await modal.isFree()
    if ((await page.whenOnTop()) && isCurrent()) toast(refusalText(error, notRefreshed), { waits: true })
  }
}
