import { getTreeItem, getTreeNode } from '@/common/menuTree'
import { doWithout } from '@/platform'
import { useMallStore, useUserStore } from '@/store'

/** Updates the number of orders that the portal's account tab shows beside each kind of order. */
export function countOrders() {
  const account = getTreeNode(useUserStore().menuTree, 'tabBars_home-modules_replace-account')
  const node = getTreeItem(account, 'replace-account_mid')
  if (node) useMallStore().getMallOrderNum(node).catch(doWithout)
}
