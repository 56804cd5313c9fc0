import { get, post, type PageQuery } from '@/util/request'

export interface RequisitionFilter {
  areaId: string
  enterpriseId: string
  phone?: string
  keyword?: string
  verifyStatus?: number | string
  isAuthority?: number
}

export const findPageList = post<PageQuery & RequisitionFilter>('/requestOrder/findPageList')
export const save = post<{ enterpriseName: string; detailList: object[] }>('/requestOrder/save')
export const resubmit = post<{ id: string; detailList: object[] }>('/requestOrder/resubmit')
export const audit = post<{ id: string; verifyStatus: number }>('/requestOrder/audit')
export const outWare = post<{
  id: string
  detailList: object[]
  realName: string
  phone: string
  verifyStatus: number
}>('/requestOrder/outWare')
export const findById = get<{ modelId: string }>('/requestOrder/findById')
