import type { LaunchPage } from '@/api/types'
import { relaunch, replacePage, switchTab } from '@/platform'
import { useUserStore } from '@/store'

/** Opens what follows the advertisement: the home tab, or the sign-in page if nobody is signed in. */
export const openNextPage = () =>
  useUserStore().token ? switchTab('/pages/tabBars/home') : relaunch('/pages/login/login/index')

/**
 * Opens the advertisement of the day. If there is none, or its page does not open, opens the page that would follow it.
 */
export async function openAdvertisement(images: LaunchPage | null | undefined) {
  const query = { data: JSON.stringify(images) }
  const isShown = images && (await replacePage('/pages/tabBars/guide/guide', { query }))
  if (!isShown) await openNextPage()
}
