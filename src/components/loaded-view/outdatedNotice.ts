import { modal } from '@/common/modal'
import { notRefreshed } from '@/common/texts'
import { toast, usePage } from '@/platform'
import { refusalText } from '@/util/request'

/**
 * Returns a function to call if a list or record could not be reloaded. The old data stays on the screen and looks up
 * to date, so a toast tells of the failure, unless the request client has done so already. The toast waits until this
 * page is on top and no dialog is open.
 */
export function useOutdatedNotice() {
  const page = usePage()
  return async (error: unknown) => {
    await modal.isFree()
    if (await page.whenOnTop()) toast(refusalText(error, notRefreshed), { waits: true })
  }
}
