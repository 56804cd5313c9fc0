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
  /** The code of the enterprise's type. `getListByParentCode({ parentCode: 5 })` gives the names. */
  enterpriseType: number | string | null
  joinTime: string | null
  enterpriseNature: number | string | null
  /** The codes of the enterprise's industries. `getListByParentCode({ parentCode: 4 })` gives the names. */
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
