import { useThemeStore, useUserStore } from '@/store'
import { $appVisit } from './appVisit'
import { $verifyRoute } from './menuRouter'
import { getTreeNode } from './menuTree'
import { tellUser } from './modal'

/** Whether one of the user's enterprises has a door system for visitors. Without one, `visitorVendorCode` is empty. */
const hasDoorSystem = () => useUserStore().enterpriseInfo.some(({ visitorVendorCode }) => visitorVendorCode)

export const tellMayNotInvite = () =>
  tellUser({
    title: '门禁二维码',
    content: '无邀请权限,请联系我们获得权限.',
    confirmText: '确定',
    confirmColor: useThemeStore().sPrimaryColor,
  })

/**
 * Opens the current area's form to invite visitors. Returns false if that form is only for enterprises with a door
 * system, and the user belongs to none.
 */
export async function openInvitation(): Promise<boolean> {
  const { menuTree, currentArea } = useUserStore()
  const node = getTreeNode(menuTree, 'to-invite')
  $appVisit.visitAction({
    menuId: node?.id,
    menuName: node?.text,
    moduleType: '23',
    contentName: '访客邀请按钮点击',
  })
  const isInApp = Number(currentArea?.visitorType) === 1
  if (!isInApp && !hasDoorSystem()) return false
  await $verifyRoute(isInApp ? '/pages/service/visitor-invitation/index' : '/pages/pass/invite/index')
  return true
}
