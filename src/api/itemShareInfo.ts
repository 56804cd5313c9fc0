import { get, post } from '@/util/request'

export interface ItemShareInfo {
  /** Only stored entries have these two. */
  id?: string
  itemId?: string
  shareName: string | null
  shareNature: string | null
  /** Ten thousand yuan. */
  investment: string | null
  regionType: number | null
  regionTypeName: string | null
}

/** Replaces the application's shareholders. */
export const save = post<{ itemId: string; info: ItemShareInfo[] }>('/itemShareInfo/add')
export const findById = get<object>('/itemShareInfo/getInfo')
