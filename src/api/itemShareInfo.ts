import { get, post } from '@/util/request'

export interface ItemShareInfo {
  /** Absent until the backend has stored the shareholder. */
  id?: string
  itemId?: string
  shareName: string | null
  shareNature: string | null
  /** The investment in units of ten thousand yuan. */
  investment: string | null
  regionType: number | null
  regionTypeName: string | null
}

/** Replaces all shareholders that are stored for `itemId`, a team's application to an incubator. */
export const save = post<{ itemId: string; info: ItemShareInfo[] }>('/itemShareInfo/add')
export const findById = get<object>('/itemShareInfo/getInfo')
