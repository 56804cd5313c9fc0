import { get, post, type PageQuery } from '@/util/request'

export interface InventoryLineFilter {
  inventoryId: string
  status: number
  keyword?: string
  materialTypeName?: string
  materialName?: string
  brand?: string
}

/** The user's open lines for one asset. */
export const hasInventory = post<{ assetId: string; status: number; phone: string }>(
  '/fixedAssetInventoryDetail/hasInventory',
)
export const countStatus = post<InventoryLineFilter, { count1: number; count2: number; count3: number }>(
  '/fixedAssetInventoryDetail/countStatus',
)
export const findPageList = post<PageQuery & InventoryLineFilter>('/fixedAssetInventoryDetail/findPageList')
export const inventory = post<{ inventoryIds: string[]; note: string }>('/fixedAssetInventoryDetail/inventory')
export const findById = get<object>('/fixedAssetInventoryDetail/findById')
