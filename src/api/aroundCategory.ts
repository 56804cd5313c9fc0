import { get, post, type PageQuery } from '@/util/request'

export const findList = get('/aroundCategory/findList')
export const pageCategoryInfoByCode = post<
  PageQuery & {
    categoryCode: string
    keyword?: string
    tagName?: string
    isRecommend?: string
  }
>('/aroundCategory/pageCategoryInfoByCode')
export const getCategoryInfoByCode = get<object>('/aroundCategory/getCategoryInfoByCode')
