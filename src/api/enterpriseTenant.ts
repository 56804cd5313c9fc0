import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface EnterpriseOption {
  id: string
  enterpriseName: string
}

export interface EnterpriseTenant {
  id: string
  enterpriseName: string | null
  /** The logo. */
  imageUrl: ImageRef | null
  /** 1 if the enterprise is an incubator, where teams can apply for a place. */
  intoType: number | null
  enterpriseDesc: string | null
  /** The type of enterprise, as a code of the backend's dictionary 5. */
  enterpriseType: number | string | null
  joinTime: string | null
  enterpriseNature: number | string | null
  /** The industries, as codes of the backend's dictionary 4. */
  industryType: (number | string)[] | null
}

export const optionListByCondition = post<{ areaId: string; keyWord: string }, EnterpriseOption[]>(
  '/enterpriseTenant/optionListByCondition',
)
export const pageList = post<
  PageQuery & { keyword?: string; areaId?: string; tenantId?: string; intoType?: number },
  PageResult<EnterpriseTenant>
>('/enterpriseTenant/pageList')
export const accountInfo = get<object>('/enterpriseTenant/getInfo')
export const enterpriseMenu = get<object>('/enterpriseTenant/getUserMenu')
