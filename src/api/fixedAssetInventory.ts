import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { areaId?: string; enterpriseId?: string; phone?: string }>(
  '/fixedAssetInventory/findPageList',
)
export const findById = get<{ modelId: string }>('/fixedAssetInventory/findById')
export const save = post<object>('/fixedAssetInventory/save')
export const inventory = post<object>('/fixedAssetInventory/inventory')
