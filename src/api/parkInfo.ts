import { get, post, type PageQuery } from '@/util/request'

export const parkInfoFindPageList = post<PageQuery & { keyword: string }>('/parkInfo/findPageList')
export const parkInfo = get<{ id: string }>('/parkInfo/findById')
