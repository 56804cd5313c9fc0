import { get, post } from '@/util/request'
import type { MediaList } from './types'

/** A shop or service near the park. */
export interface AroundProvider {
  /** Key of reads and reviews. */
  id: string
  /** Key of vouchers, favourites and consultations. */
  providerCode: string
  providerName: string
  categoryCode: string | null
  /** A short line. */
  des: string | null
  /** HTML. */
  providerDes: string | null
  providerSpecial?: string | null
  htmlContent?: string | null
  address: string | null
  /** Empty or 0 when nobody entered it. */
  longitude: number | string | null
  latitude: number | string | null
  logoUrl: string | null
  mediaResource?: MediaList
  readCount: number | null
  isCollected: boolean | number | null
  /** Impressions, joined with ",". */
  strTab: string | null
}

/** The providers with the given mark, whose value is "1". */
export const findAroundProviderList = post<
  { isRecommend?: string; isBanner?: string; isBetter?: string },
  AroundProvider[] | null
>('/aroundProvider/findAroundProviderList')
/** Counts a view and answers the provider. */
export const addRead = get<{ modelId: string }, AroundProvider | null>('/aroundProvider/addRead')
export const findProviderById = get<{ modelId: string }, AroundProvider | null>('/aroundProvider/findProviderById')
export const findProviderByCode = get<{ providerCode: string }, AroundProvider | null>(
  '/aroundProvider/findProviderByCode',
)
export const findById = get<{ modelId: string }>('/aroundProvider/findById')
