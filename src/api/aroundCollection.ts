import { get, post, type PageQuery } from '@/util/request'

export const save = post<{ userName: string; providerCode: string }>('/aroundCollection/save')
export const cancelCollection = get<{ providerCode: string }>('/aroundCollection/cancelCollection')
export const findListByProviderCode = post<{ providerCode: string }>('/aroundCollection/findListByProviderCode')
export const findPageDetail = post<PageQuery>('/aroundCollection/findPageDetail')
export const deleteById = get<{ modelId: string }>('/aroundCollection/deleteById')
