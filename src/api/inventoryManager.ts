import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

/** The stock of one material in one warehouse. */
export interface InventoryItem {
  id: string
  materialId: string
  materialCode: string | null
  materialName: string
  materialTypeName: string | null
  warehouseId: string
  warehouseName: string | null
  availableQty: number | null
  brand: string | null
  model: string | null
  unit: string | null
  imageUrl: ImageRef | null
}

interface StockSearch {
  keyword: string
  materialTypeName: string
  materialName: string
  brand: string
  model: string
}

interface StockQuery extends PageQuery, StockSearch {
  areaId: string
  enterpriseId: string
  departmentId: string
  noMaterialIds: string[]
  /** 1 to leave out materials that are out of stock. */
  isAvailable: number
}

export const findPageList = post<StockQuery, PageResult<InventoryItem>>('/inventoryManager/findPageList')
export const findById = get<{ modelId: string }, InventoryItem | null>('/inventoryManager/findById')
