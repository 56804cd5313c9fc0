import { get, post } from '@/util/request'

/** A main member of a team that applies for a place in an incubator. */
export interface ItemUserInfo {
  /** Only stored members have an `id` and an `itemId`. */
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

/** Stores the main members of the team, in place of those stored before. */
export const save = post<{ itemId: string; info: ItemUserInfo[] }>('/itemUserInfo/add')
export const findById = get<object>('/itemUserInfo/getInfo')
