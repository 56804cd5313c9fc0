import { get, type PageQuery } from '@/util/request'

export const findAppPageList = get<PageQuery>('/publicSpace/findAppList')
export const findById = get<{ modelId: string }>('/publicSpace/findById')
