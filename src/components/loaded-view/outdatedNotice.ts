import { modal } from '@/common/modal'
import { notRefreshed } from '@/common/texts'
import { toast, usePage } from '@/platform'
import { refusalText } from '@/util/request'

/**
 * What stands on although it could not be loaded anew hides that. It is told over its own page, and over no dialog: at
 * once, or when the user is back there.
 */
export function useOutdatedNotice() {
  const page = usePage()
  return async (error: unknown) => {
    await modal.isFree()
    if (await page.whenOnTop()) toast(refusalText(error, notRefreshed), { waits: true })
  }
}
