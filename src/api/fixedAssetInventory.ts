import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface InventoryTask {
  id: string
  code: string | null
  name: string | null
  areaName: string | null
  enterpriseName: string | null
  /** The name of the person who is to count the assets. */
  userName: string | null
  phone: string | null
  /** 0 未开始, 1 进行中, 2 已完成, 3 已归档. */
  status: number | null
  note: string | null
  createTime: string | null
}

export const findPageList = post<
  PageQuery & { areaId: string; enterpriseId: string; phone: string },
  PageResult<InventoryTask>
>('/fixedAssetInventory/findPageList')
export const findById = get<{ modelId: string }, InventoryTask | null>('/fixedAssetInventory/findById')
export const save = post<object>('/fixedAssetInventory/save')
export const inventory = post<object>('/fixedAssetInventory/inventory')
