import { getTreeItem, getTreeNode } from '@/common/menuTree'
import { doWithout } from '@/platform'
import { useMallStore, useUserStore } from '@/store'

/** Brings the badges on the home's order entries up to date. */
export function countOrders() {
  const account = getTreeNode(useUserStore().menuTree, 'tabBars_home-modules_replace-account')
  const node = getTreeItem(account, 'replace-account_mid')
  if (node) useMallStore().getMallOrderNum(node).catch(doWithout)
}
