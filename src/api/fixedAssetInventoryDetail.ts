import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface InventoryLine {
  id: string
  assetId: string | null
  name: string | null
  code: string | null
  location: string | null
  /** 0 未盘点, 1 已盘点. */
  status: number | null
  /** 1 for a line that joined the task later. */
  isAdd: number | null
  /** Who counted, and their note. */
  userName: string | null
  phone: string | null
  note: string | null
  createTime: string | null
}

export interface InventoryLineFilter {
  inventoryId: string
  keyword: string
  status: number | ''
  isAdd: number | ''
  /** Always empty. */
  materialTypeName: ''
  materialName: ''
  brand: ''
  model: ''
}

/** Lines not counted, counted and added. */
type LineCounts = Record<'count1' | 'count2' | 'count3', number | null>

/** The user's open lines for one asset, each with the name, code and state of its task. */
export const hasInventory = post<{ assetId: string; status: number; phone: string }, InventoryLine[] | null>(
  '/fixedAssetInventoryDetail/hasInventory',
)
export const countStatus = post<InventoryLineFilter, LineCounts | null>('/fixedAssetInventoryDetail/countStatus')
export const findPageList = post<PageQuery & InventoryLineFilter, PageResult<InventoryLine>>(
  '/fixedAssetInventoryDetail/findPageList',
)
export const inventory = post<{ inventoryIds: string[]; note: string }>('/fixedAssetInventoryDetail/inventory')
export const findById = get<object>('/fixedAssetInventoryDetail/findById')
