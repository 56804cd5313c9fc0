import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { AroundProvider } from './aroundProvider'

interface AroundCollection {
  id: string
  providerDetail: AroundProvider | null
}

export const save = post<{ userName: string; providerCode: string }>('/aroundCollection/save')
export const cancelCollection = get<{ providerCode: string }>('/aroundCollection/cancelCollection')
export const findListByProviderCode = post<{ providerCode: string }>('/aroundCollection/findListByProviderCode')
export const findPageDetail = post<PageQuery, PageResult<AroundCollection>>('/aroundCollection/findPageDetail')
export const deleteById = get<{ modelId: string }>('/aroundCollection/deleteById')
