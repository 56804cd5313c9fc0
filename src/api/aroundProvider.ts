import { get, post } from '@/util/request'

/** By one of the marks, each "1". */
export const findAroundProviderList = post<{ isRecommend?: string; isBanner?: string; isBetter?: string }>(
  '/aroundProvider/findAroundProviderList',
)
/** Counts a view and answers the provider. */
export const addRead = get<{ modelId: string }>('/aroundProvider/addRead')
export const findProviderById = get<{ modelId: string }>('/aroundProvider/findProviderById')
export const findProviderByCode = get<{ providerCode: string }>('/aroundProvider/findProviderByCode')
export const findById = get<{ modelId: string }>('/aroundProvider/findById')
