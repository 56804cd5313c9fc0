import { getTreeItem, getTreeNode } from '@/common/menuTree'
import { doWithout } from '@/platform'
import { useMallStore, useUserStore } from '@/store'

/**
 * Loads how many mall orders wait for payment, delivery or a review. The portal's account tab shows these numbers beside
 * its links, which work without them: so no message appears if they do not load. Resolves to undefined then.
 */
export function countOrders() {
  const account = getTreeNode(useUserStore().menuTree, 'tabBars_home-modules_replace-account')
  const node = getTreeItem(account, 'replace-account_mid') ?? { children: [] }
  return useMallStore().getMallOrderNum(node).catch(doWithout)
}
