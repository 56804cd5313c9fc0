import { get, post, type PageQuery } from '@/util/request'

export interface VisitorInvitation {
  enterpriseId: string
  enterpriseName: string
  /** The inviter. */
  realName: string
  /** The visitor. */
  userName: string
  phone: string
  userEnterpriseName: string
  mayVisitTime: string
  visitorNumber: number | string
  visitReason: string
  carNumber: string
  note: string
  areaId: string
}

export const findPageList = post<PageQuery & { areaId: string }>('/smartVisitorInvitation/findPageList')
export const findById = get<{ modelId: string }>('/smartVisitorInvitation/findById')
export const save = post<VisitorInvitation>('/smartVisitorInvitation/save')
export const getDoorQrCode = get<object>('/smartVisitorInvitation/getDoorQrCode')
