import { getTreeItem, getTreeNode } from '@/common/menuTree'
import { doWithout } from '@/platform'
import { useMallStore, useUserStore } from '@/store'

/**
 * Loads again how many mall orders wait for payment, delivery or a review: the portal's account tab shows these
 * numbers.
 */
export function countOrders() {
  const account = getTreeNode(useUserStore().menuTree, 'tabBars_home-modules_replace-account')
  const node = getTreeItem(account, 'replace-account_mid')
  if (node) useMallStore().getMallOrderNum(node).catch(doWithout)
}
