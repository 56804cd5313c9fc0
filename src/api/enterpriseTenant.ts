import { get, post, type PageQuery } from '@/util/request'

export interface EnterpriseOption {
  id: string
  enterpriseName: string
}

export const optionListByCondition = post<{ areaId: string; keyWord: string }, EnterpriseOption[]>(
  '/enterpriseTenant/optionListByCondition',
)
export const pageList = post<PageQuery & { keyword?: string; areaId?: string; tenantId?: string; intoType?: number }>(
  '/enterpriseTenant/pageList',
)
export const accountInfo = get<object>('/enterpriseTenant/getInfo')
export const enterpriseMenu = get<object>('/enterpriseTenant/getUserMenu')
