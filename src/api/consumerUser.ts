import { get, getPicture, post, withoutToast } from '@/util/request'
import type { UserInfo } from './types'

export interface LoginResult {
  token: string
  /** Hashed, sent as header with every request. */
  userId: string
  /** "1" marks the default password. */
  defaultPWD: string
  /** "1" marks a weak password. */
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
/** Asks for a change that somebody reviews. */
export const applyEditUser = post<Partial<UserInfo>>('/consumerUser/applyEditUser', withoutToast)
export const updateByCid = get<object>('/consumerUser/updateByCid')
