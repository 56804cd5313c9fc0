import { get, post } from '@/util/request'

/** A main member of a team that applies for a place in an incubator. */
export interface ItemUserInfo {
  /** Absent until the backend has stored the member. */
  id?: string
  itemId?: string
  userName: string | null
  birthday: string | null
  idCard: string | null
  education: string | null
  post: string | null
  regionType: number | null
  regionTypeName: string | null
}

/** Replaces all main members that are stored for the application `itemId`. */
export const save = post<{ itemId: string; info: ItemUserInfo[] }>('/itemUserInfo/add')
export const findById = get<object>('/itemUserInfo/getInfo')
