import { switchArea } from '@/common/switchArea'
import { openPage, stayingHere, toast } from '@/platform'
import { settings } from '@/settings'
import { useRootStore, useUserStore } from '@/store'
import { refusalText } from '@/util/request'

const tabs: Record<string, number> = { shop: 2, around: 3 }

/**
 * Follows a banner's link to a product ("smartcity3_shop_ID") or a nearby provider ("smartcity3_around_ID"). Switches
 * to the area with the portal, and leaves the link in the store. From there, the mall tab or the page of nearby
 * providers opens it.
 */
export async function switch2Ks3(parts: string[]) {
  const area = useUserStore().areaList.find(({ areaCode }) => areaCode === settings.defaultAreaCode)
  if (!area) return toast('您还不能进入该园区')
  const isStillHere = stayingHere()
  try {
    await switchArea(area)
  } catch (reason) {
    return toast(refusalText(reason))
  }
  if (!isStillHere()) return
  const root = useRootStore()
  root.globalVuex('vuex_tabbar_index', tabs[parts[1] ?? ''] ?? root.vuex_tabbar_index)
  root.globalVuex('vuex_route3_detail', { ...root.vuex_route3_detail, linkUrlArr: parts })
  root.globalVuex('vuex_tabbar_switcher', root.vuex_tabbar_switcher + 1)
  // For an "around" link, also open the page of nearby providers: only this page follows the link, not the tab chosen
  // above.
  if (parts[1] === 'around' && parts[2]) await openPage('/pages/special-around/index', { animation: 'none' })
}
