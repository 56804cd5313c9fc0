import { get, post, type PageQuery } from '@/util/request'
import type { RoomPlace } from './types'

interface RoomBinding extends RoomPlace {
  userName: string
  areaName: string
  phone: string
  cardNumber: string
}

export interface TalentRoomBinding extends RoomBinding {
  id: string
  /**
   * The id of the housing estate that the room belongs to. `areaName` is the name of the park's area, not of this
   * estate.
   */
  areaId: string
  /** The type of flat, such as 一房一厅. */
  roomSize: string | null
  createTime: string | null
}

export const save = post<RoomBinding>('/talentUserBindingRoom/save')
export const findPageList = get<PageQuery, TalentRoomBinding[] | null>('/talentUserBindingRoom/findPageList')
export const release = get<{ modelId: string }>('/talentUserBindingRoom/release')
/** Answers how many rooms the user has bound to the account. */
export const findBindingRecord = get<void, number>('/talentUserBindingRoom/findBindingRecord')
export const optionList = get<object>('/talentUserBindingRoom/optionList')
