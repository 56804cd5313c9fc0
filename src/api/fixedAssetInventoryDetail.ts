import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface InventoryLine {
  id: string
  assetId: string | null
  name: string | null
  code: string | null
  location: string | null
  /** 0 未盘点, 1 已盘点. */
  status: number | null
  /** 1 if the asset was added to the stocktaking task after the others. */
  isAdd: number | null
  /** The name of the person who has counted the asset. */
  userName: string | null
  phone: string | null
  /** What the person who counted the asset has noted about it. */
  note: string | null
  createTime: string | null
}

export interface InventoryLineFilter {
  inventoryId: string
  keyword: string
  status: number | ''
  isAdd: number | ''
  /**
   * The backend expects `materialTypeName`, `materialName`, `brand` and `model` in every request. The app does not
   * filter by them, so it sends them empty.
   */
  materialTypeName: ''
  materialName: ''
  brand: ''
  model: ''
}

/**
 * How many assets of a stocktaking task are not counted yet (`count1`), are counted (`count2`), and were added later
 * (`count3`).
 */
type LineCounts = Record<'count1' | 'count2' | 'count3', number | null>

/**
 * Answers one `InventoryLine` for each stocktaking task in which the user still has to count this asset. In these
 * lines, `name`, `code`, `status`, `userName`, `phone` and `note` describe the task, not the asset.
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
