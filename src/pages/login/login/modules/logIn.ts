import type { LoginResult } from '@/api/consumerUser'
import { isCode } from '@/common/codeTable'
import { doWithout } from '@/platform'
import { useUserStore, type LoginInfo } from '@/store'
import { withoutToast, type ApiResponse } from '@/util/request'

/**
 * Returns what a login sends in place of the password: the phone number and the password's digest, encrypted with a
 * part of that digest.
 */
export async function createEvidence(phone: string, password: string): Promise<string> {
  const { encryptDES, encryptMD5 } = await import('@/common/ciphers')
  const digest = encryptMD5(password)
  return encryptDES(`${phone}#${digest}`, digest.slice(16))!
}

interface Credentials {
  username: string
  loginInfo: LoginInfo
  hasPoint?: boolean
}

/**
 * After the backend has accepted the login, stores `loginInfo` and loads the area, the user and the menus. With a weak
 * or default password, it does none of this and returns "weak password".
 */
async function completeSession({ data }: ApiResponse<LoginResult>, { username, loginInfo, hasPoint }: Credentials) {
  const session = useUserStore()
  const value = isCode(data.defaultPWD, 1) || isCode(data.isWeekPWD, 1) ? '1' : data.isWeekPWD
  session.setIsWeakPwd({ value, noticeTime: 1, fromLogin: true })
  if (value === '1') return 'weak password'

  await session.saveLoginInfo(loginInfo)
  try {
    await session.initAreaInfo({ username })
    const point = { phone: username, integralType: 1, integral: 1 } as const
    if (hasPoint) session.addIntegral(point, withoutToast).catch(doWithout)
    await session.initUserAndMenus({ areaId: session.areaid, tenantId: session.tenantid })
  } catch (failure) {
    session.endSession()
    throw failure
  }
  return 'signed in'
}

export async function doPasswordLogin({ phone, password }: { phone: string; password: string }, isRemember: boolean) {
  const username = phone.trim()
  const answer = await useUserStore().Login({ username, evidence: await createEvidence(phone, password) })
  const loginInfo: LoginInfo = isRemember ? { type: '2', phone, password } : { type: '1', phone: '', password: '' }
  return completeSession(answer, { username, loginInfo, hasPoint: true })
}

export async function doSmsLogin({ phone, code }: { phone: string; code: string }) {
  const answer = await useUserStore().PhoneLogin({ phone, code, way: 0 })
  return completeSession(answer, { username: phone, loginInfo: { phone, way: 0, password: '' } })
}
