import { relaunch, toast } from '@/platform'
import { useRootStore, useUserStore } from '@/store'

/** Closes every page and shows the portal's mall tab. */
export function backToMall() {
  useRootStore().globalVuex('vuex_tabbar_index', 2)
  return relaunch('/pages/tabBars/home')
}

/** Leads from a coupon to the mall. If the current area has no mall, only shows a toast that says this. */
export const goShopping = () => (useUserStore().hasPortal ? backToMall() : toast('当前园区没有商城，请切换园区后使用'))
