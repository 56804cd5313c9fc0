import { relaunch, runStep, toast, topPage } from '@/platform'
import { useUserStore } from '@/store'

/** Loads areas, user, enterprises and menus anew. A user whose area no longer exists is moved to another one. */
export async function reloadSession() {
  const session = useUserStore()
  await session.initAreaInfo({ username: session.userInfo.phone || session.userInfo.userName })
  await session.initUserAndMenus({ areaId: session.areaid, tenantId: session.tenantid })
}

const signInPage = '/pages/login/login/index'

/** After a sign-out. If something else has led to the sign-in page before, what the user has typed there stays. */
export async function openSignIn() {
  if (topPage.value?.route.path !== signInPage) await relaunch(signInPage)
}

/** The daily "签到+1"; answers whether it brought a point. */
export async function signIn(): Promise<boolean> {
  const session = useUserStore()
  const point = { phone: session.userInfo.phone, integralType: 2, integral: 1 }
  const { data } = await runStep(() => session.addIntegral(point), '正在签到')
  const isGranted = data > 0
  toast(isGranted ? '签到成功' : '今日已签到')
  return isGranted
}
