import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { EnterpriseInfo, MenuNode, UserInfo } from './types'

export interface UserAndMenus {
  userInfo: UserInfo
  menuList: MenuNode[]
  certifiedStatus: number
  isManager: number
  enterpriseInfo: EnterpriseInfo[]
}

interface AreaQuery {
  areaId: string
  tenantId: string
}

/** The certification form, with the area it is for. */
export interface Certification extends AreaQuery {
  areaName: string
  tenantName: string
  [field: string]: unknown
}

export const getUserAndMenus = get<AreaQuery & { appVersion: string; username?: string }, UserAndMenus>(
  '/enterpriseUser/managerAndAuthenticateByVersion')
/** `data` counts the enterprises that have certified the user */
export const authenticate = get<AreaQuery, { data: number }>('/enterpriseUser/authenticate')
/** the enterprise menu entries open to the user */
export const findAppAuthorityMenu = get<{ enterpriseId: string; areaId: string; phone: string }, MenuNode[]>(
  '/enterpriseUser/findAppAuthorityMenu/v2')

export const save = post<Certification>('/enterpriseUser/save')
export const saveService = post<Certification>('/enterpriseUser/saveService')
export const getUserCertifyRecord = get<AreaQuery & { phone: string }, unknown[]>(
  '/enterpriseUser/getUserCertifyRecord')
export const getUserServiceCertifyRecord = get<AreaQuery & { phone: string }, unknown[]>(
  '/enterpriseUser/getUserServiceCertifyRecord')

export const userPageList = post<Partial<PageQuery> & { keyword?: string }, PageResult<unknown>>(
  '/enterpriseUser/userPageList')
export const getPersonnelAbility = get<{ enterpriseId: string; phone: string },
  { personnelCode: string; personnelType: string }>('/enterpriseUser/getPersonnelAbility')
