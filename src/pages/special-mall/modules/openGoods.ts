import { $appVisit } from '@/common/appVisit'
import { getTreeItem, getTreeNode } from '@/common/menuTree'
import { openPage } from '@/platform'
import { useUserStore } from '@/store'

/**
 * Opens the goods of a tapped row, and reports the visit to the backend under the mall's menu entry `menuCode`. For a
 * row of the shopping cart, pass `goodsId`, too: the row's `id` is not that of the goods.
 */
export function openGoods(menuCode: string, row: { id: string; goodsName: string | null }, goodsId = row.id) {
  const mallNode = getTreeNode(useUserStore().menuTree, 'tabBars_home-modules_replace-mall')
  const { id: menuId, text: menuName } = getTreeItem(mallNode, menuCode) ?? {}
  $appVisit.visitAction({ menuId, menuName, contentId: row.id, contentName: row.goodsName ?? '' })
  return openPage('/pages/special-mall/shopping-cart/detail', {
    send: { 'channe_shopping-cart_detail': { id: goodsId } },
  })
}
