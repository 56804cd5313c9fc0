import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { categoryCode?: string; keyword?: string; isTop?: string }>(
  '/safetyStudy/findPageList',
)
export const findById = get<{ modelId: string }>('/safetyStudy/findById')
