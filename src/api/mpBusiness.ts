import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { isUse: number }>('/mpBusiness/findPageList')
/** The businesses of the given types. */
export const findOptionList = post<number[], { id: string; businessName: string; areaId: string }[]>(
  '/mpBusiness/findOptionList',
)
export const optionList = get<object>('/mpBusiness/optionList')
