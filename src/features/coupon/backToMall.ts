import { relaunch } from '@/platform'
import { useRootStore } from '@/store'

/** Closes every page and shows the mall tab of the home. */
export function backToMall() {
  useRootStore().globalVuex('vuex_tabbar_index', 2)
  return relaunch('/pages/tabBars/home')
}
