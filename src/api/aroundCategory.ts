import { get, post, type PageQuery } from '@/util/request'
import type { AroundProvider } from './aroundProvider'

export interface AroundCategory {
  id: string
  categoryCode: string | null
  name: string | null
  /** Shown when there is no name. */
  alias: string | null
  iconUrl: string | null
  /** "1": recommended. */
  isNominate: string | null
  /** The page that lists its providers. */
  pagePath: string | null
  /** Sent on as a filter of that list. */
  isRecommend?: string | null
}

interface CategoryPage {
  categoryInfo: AroundCategory | null
  providerList: AroundProvider[] | null
  providerTotal: number
  tagList: { name: string | null }[] | null
}

export const findList = get<void, AroundCategory[] | null>('/aroundCategory/findList')
export const pageCategoryInfoByCode = post<
  PageQuery & {
    categoryCode: string
    keyword?: string
    tagName?: string
    isRecommend?: string
  },
  CategoryPage
>('/aroundCategory/pageCategoryInfoByCode')
export const getCategoryInfoByCode = get<object>('/aroundCategory/getCategoryInfoByCode')
