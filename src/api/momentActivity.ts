import { get, post, type PageQuery } from '@/util/request'

export const findActivityList = post<PageQuery & { keyword: string; tag?: string }>('/momentActivity/findPageList')
export const findActivityInfo = get<{ modelId: string }>('/momentActivity/findById')
export const getSearchTags = get<void, string[]>('/momentActivity/getSearchTags')
