import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery>('/portalNotice/findPageList')
export const findById = get<{ modelId: string }>('/portalNotice/findById')
