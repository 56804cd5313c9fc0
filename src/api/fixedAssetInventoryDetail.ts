import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface InventoryLine {
  id: string
  assetId: string | null
  name: string | null
  code: string | null
  location: string | null
  /** 0 未盘点, 1 已盘点. */
  status: number | null
  /** 1 if the asset was added to the task later. */
  isAdd: number | null
  /** The name of the person who has counted the asset. */
  userName: string | null
  phone: string | null
  /** What this person has noted about the asset. */
  note: string | null
  createTime: string | null
}

export interface InventoryLineFilter {
  inventoryId: string
  keyword: string
  status: number | ''
  isAdd: number | ''
  /** Like the three fields below, always empty. */
  materialTypeName: ''
  materialName: ''
  brand: ''
  model: ''
}

/** `count1`: lines not counted yet; `count2`: lines counted; `count3`: lines added to the task later. */
type LineCounts = Record<'count1' | 'count2' | 'count3', number | null>

/**
 * The user's uncounted lines for one asset. Here `name`, `code` and `status` are those of the task, not of the asset.
 */
export const hasInventory = post<{ assetId: string; status: number; phone: string }, InventoryLine[] | null>(
  '/fixedAssetInventoryDetail/hasInventory',
)
export const countStatus = post<InventoryLineFilter, LineCounts | null>('/fixedAssetInventoryDetail/countStatus')
export const findPageList = post<PageQuery & InventoryLineFilter, PageResult<InventoryLine>>(
  '/fixedAssetInventoryDetail/findPageList',
)
export const inventory = post<{ inventoryIds: string[]; note: string }>('/fixedAssetInventoryDetail/inventory')
export const findById = get<object>('/fixedAssetInventoryDetail/findById')
