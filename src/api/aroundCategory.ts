import { get, post, type PageQuery } from '@/util/request'
import type { AroundProvider } from './aroundProvider'

export interface AroundCategory {
  id: string
  categoryCode: string | null
  name: string | null
  /** The title to show if there is no `name`. */
  alias: string | null
  iconUrl: string | null
  /** "1" if the start page of the services around the park also shows the recommended providers of this category. */
  isNominate: string | null
  /** The app page that lists the providers of this category. */
  pagePath: string | null
  /** "1" if the category's page lists only recommended providers. */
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
