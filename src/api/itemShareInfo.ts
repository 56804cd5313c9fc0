import { get, post } from '@/util/request'

export interface ItemShareInfo {
  /** A shareholder has an `id` and an `itemId` only once the backend has stored them. */
  id?: string
  itemId?: string
  shareName: string | null
  shareNature: string | null
  /** The investment in units of ten thousand yuan. */
  investment: string | null
  regionType: number | null
  regionTypeName: string | null
}

/** Stores the shareholders of a team that applies for a place in an incubator, in place of those stored before. */
export const save = post<{ itemId: string; info: ItemShareInfo[] }>('/itemShareInfo/add')
export const findById = get<object>('/itemShareInfo/getInfo')
