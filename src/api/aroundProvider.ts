import { get, post } from '@/util/request'
import type { MediaList } from './types'

/** A shop or service near the park. */
export interface AroundProvider {
  /** The id by which reviews, and the count of page views, refer to the provider. */
  id: string
  /** The code by which vouchers, favourites and consultations refer to the provider. */
  providerCode: string
  providerName: string
  categoryCode: string | null
  /** One line about the provider. */
  des: string | null
  /** The description at the top of the provider's page, as HTML. The tab 详情 below it shows `htmlContent`. */
  providerDes: string | null
  providerSpecial?: string | null
  htmlContent?: string | null
  address: string | null
  /** Empty or 0 if the position of the provider is not known. */
  longitude: number | string | null
  latitude: number | string | null
  logoUrl: string | null
  mediaResource?: MediaList
  readCount: number | null
  isCollected: boolean | number | null
  /** Tags such as "可外带", joined by ",". */
  strTab: string | null
}

/** Lists the providers that have the given mark, such as `{ isBanner: '1' }`. */
export const findAroundProviderList = post<
  { isRecommend?: string; isBanner?: string; isBetter?: string },
  AroundProvider[] | null
>('/aroundProvider/findAroundProviderList')
/** Adds one to the number of views of the provider. Answers the provider. */
export const addRead = get<{ modelId: string }, AroundProvider | null>('/aroundProvider/addRead')
export const findProviderById = get<{ modelId: string }, AroundProvider | null>('/aroundProvider/findProviderById')
export const findProviderByCode = get<{ providerCode: string }, AroundProvider | null>(
  '/aroundProvider/findProviderByCode',
)
export const findById = get<{ modelId: string }>('/aroundProvider/findById')
