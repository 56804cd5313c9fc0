import { useUserStore } from '@/store'
import { $appVisit } from './appVisit'
import { $verifyRoute } from './menuRouter'
import { getTreeNode } from './menuTree'

/** Opens the invitation form of the current area. Answers false for a user whose enterprises may not invite. */
export async function openInvitation(): Promise<boolean> {
  const { menuTree, currentArea, enterpriseInfo } = useUserStore()
  const node = getTreeNode(menuTree, 'to-invite')
  $appVisit.visitAction({
    menuId: node?.id, menuName: node?.text, moduleType: '23', contentName: '访客邀请按钮点击',
  })
  const isInApp = Number(currentArea?.visitorType) === 1
  if (!isInApp && !enterpriseInfo.some(({ visitorVendorCode }) => visitorVendorCode)) return false
  // A failed check was told by the request client.
  await $verifyRoute(isInApp ? '/pages/service/visitor-invitation/index' : '/pages/pass/invite/index').catch(() => false)
  return true
}
