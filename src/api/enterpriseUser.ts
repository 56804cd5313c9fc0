import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { EnterpriseInfo, MenuNode, UserInfo } from './types'

interface UserAndMenus {
  userInfo: UserInfo
  menuList: MenuNode[]
  certifiedStatus: number
  isManager: number
  enterpriseInfo: EnterpriseInfo[] | null
}

export interface AreaQuery {
  areaId: string
  tenantId: string
}

/**
 * A user's request that an enterprise confirm them as a member of its staff. Besides the fields declared here, the app
 * sends all other fields of the user's `UserInfo`.
 */
export interface CertificationRequest extends AreaQuery {
  areaName: string
  tenantName: string
  phone: string
  realName: string
  sex: string
  jobTitle: string
  email: string
  enterpriseId: string
  enterpriseName: string
  departmentId: string
  departmentName: string
  fileLength?: number
  userImage?: string
}

interface CertificationRecord {
  id: string
  areaId: string
  enterpriseName: string
  /** 0 under review, 1 certified, 2 refused. */
  certifiedStatus: number
  createTime?: string
}

export const getUserAndMenus = get<AreaQuery & { appVersion: string; username?: string }, UserAndMenus>(
  '/enterpriseUser/managerAndAuthenticateByVersion',
)
/** `data` is the number of enterprises in the area that have certified the user. */
export const authenticate = get<AreaQuery, { data: number }>('/enterpriseUser/authenticate')
/** The entries of the enterprise's menu that this user may open. */
export const findAppAuthorityMenu = get<{ enterpriseId: string; areaId: string; phone: string }, MenuNode[] | null>(
  '/enterpriseUser/findAppAuthorityMenu/v2',
)

export const save = post<CertificationRequest>('/enterpriseUser/save')
export const saveService = post<CertificationRequest>('/enterpriseUser/saveService')
export const getUserCertifyRecord = get<AreaQuery & { phone: string }, CertificationRecord[] | null>(
  '/enterpriseUser/getUserCertifyRecord',
)
export const getUserServiceCertifyRecord = get<AreaQuery & { phone: string }, CertificationRecord[] | null>(
  '/enterpriseUser/getUserServiceCertifyRecord',
)

export interface EnterpriseUserRow {
  id: string
  realName: string | null
  nickName: string | null
  phone: string
  enterpriseId: string
  enterpriseName: string
  departmentName: string | null
}

export const userPageList = post<Partial<PageQuery> & { keyword?: string }, PageResult<EnterpriseUserRow>>(
  '/enterpriseUser/userPageList',
)

interface PersonnelAbility {
  realName: string | null
  enterpriseName: string | null
  /**
   * This person's categories of talent, as ids joined by ",". The page `service/talent-preferential-code` has their
   * names; 0 means "not recognised" (未认定).
   */
  personnelType: string | null
  /** The text that this person's QR code holds. */
  personnelCode: string | null
}

export const getPersonnelAbility = get<{ enterpriseId: string; phone: string }, PersonnelAbility | null>(
  '/enterpriseUser/getPersonnelAbility',
)
