import { switchTab } from '@/platform'
import { useRootStore } from '@/store'

/** Leads home in either layout; that of version 3.0 has tabs of its own, and turns to the first. */
export function openHome() {
  useRootStore().globalVuex('vuex_tabbar_index', 0)
  return switchTab('/pages/tabBars/home')
}
