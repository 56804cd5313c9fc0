import { switchTab } from '@/platform'
import { useRootStore } from '@/store'

/** Opens the home tab. In areas with version 3.0, this page has five tabs of its own: the first of them is chosen. */
export function openHome() {
  useRootStore().globalVuex('vuex_tabbar_index', 0)
  return switchTab('/pages/tabBars/home')
}
