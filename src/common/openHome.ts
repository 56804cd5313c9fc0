import { switchTab } from '@/platform'
import { useRootStore } from '@/store'

/** Opens the home tab. If that is the portal, its first tab is chosen. */
export function openHome() {
  useRootStore().globalVuex('vuex_tabbar_index', 0)
  return switchTab('/pages/tabBars/home')
}
