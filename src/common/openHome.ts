import { switchTab } from '@/platform'
import { useRootStore } from '@/store'

/** Opens the home tab. The portal, home of version 3.0, has five tabs of its own, of which this chooses the first. */
export function openHome() {
  useRootStore().globalVuex('vuex_tabbar_index', 0)
  return switchTab('/pages/tabBars/home')
}
