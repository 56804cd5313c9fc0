import { get, getPicture, post, withoutToast } from '@/util/request'
import type { UserInfo } from './types'

export interface LoginResult {
  token: string
  /** The user's id in hashed form. While the user is signed in, every request sends it as the header `userId`. */
  userId: string
  /** "1" if the user still has the default password. */
  defaultPWD: string
  /** "1" if the password is weak. */
  isWeekPWD: string
}

export interface PasswordLogin {
  username: string
  evidence: string
}

export interface SmsLogin {
  phone: string
  code: string
  way: number
}

interface NewPassword {
  phone: string
  password: string
  confirmPassword?: string
  code: string
  way?: number
}

interface Registration extends NewPassword {
  userName: string
  nickName: string
  returnAllCode: boolean
}

export const login = post<PasswordLogin, LoginResult>('/consumerUser/login')
export const loginBySms = post<SmsLogin, LoginResult>('/consumerUser/loginBySms')
export const logout = get('/consumerUser/logout', { isBackground: true })
export const captcha = getPicture('/consumerUser/common/captcha', withoutToast)

export const addUser = post<Registration>('/consumerUser/addUser', withoutToast)
export const editPassword = post<NewPassword>('/consumerUser/editPassword')
export const editUser = post<Partial<UserInfo>>('/consumerUser/editUser')
/** Asks the park to change the user's data. The change takes effect once the park has approved it. */
export const applyEditUser = post<Partial<UserInfo>>('/consumerUser/applyEditUser', withoutToast)
export const updateByCid = get<object>('/consumerUser/updateByCid')
