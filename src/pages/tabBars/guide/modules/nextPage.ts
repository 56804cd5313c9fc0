import { relaunch, switchTab } from '@/platform'
import { useUserStore } from '@/store'

/** Where the launch pages lead: to the home tab, or to the sign-in page without a session. */
export const openNextPage = () =>
  useUserStore().token ? switchTab('/pages/tabBars/home') : relaunch('/pages/login/login/index')
