import { openPages, relaunch, runStep, toast } from '@/platform'
import { useUserStore } from '@/store'
import type { RequestOptions } from '@/util/request'

/**
 * Loads areas, user, enterprises and menus anew. If the present area is no longer open to the user, the app switches to
 * the first area that is open.
 */
export async function reloadSession(options?: RequestOptions) {
  const session = useUserStore()
  await session.initAreaInfo({ username: session.userInfo.phone || session.userInfo.userName }, options)
  await session.initUserAndMenus({ areaId: session.areaid, tenantId: session.tenantid }, options)
}

export const signInPage = '/pages/login/login/index'

/**
 * Opens the sign-in page after a sign-out, unless it is open already: the user may be typing there by now, or on a page
 * above it, such as 忘记密码.
 */
export async function openSignIn() {
  if (!openPages.value.some(({ route }) => route.path === signInPage)) await relaunch(signInPage)
}

/** The daily check-in (签到) for a point, not the login. Returns false if the user has already checked in today. */
export async function signIn(): Promise<boolean> {
  const session = useUserStore()
  const point = { phone: session.userInfo.phone, integralType: 2, integral: 1 }
  const { data } = await runStep(() => session.addIntegral(point), '正在签到')
  const isGranted = data > 0
  toast(isGranted ? '签到成功' : '今日已签到')
  return isGranted
}
