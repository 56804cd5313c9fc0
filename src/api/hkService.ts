import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { keyword: string; categoryCode: string }>('/hkService/findPageList')
export const findById = get<{ modelId: string }>('/hkService/findById')
