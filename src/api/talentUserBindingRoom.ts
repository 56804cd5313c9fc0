import { get, post, type PageQuery } from '@/util/request'

export interface RoomBinding {
  userName: string
  areaName: string
  phone: string
  cardNumber: string
  buildingId: string
  buildingName: string
  floorId: string
  floorName: string
  roomId: string
  roomName: string
}

export const save = post<RoomBinding>('/talentUserBindingRoom/save')
export const findPageList = get<PageQuery>('/talentUserBindingRoom/findPageList')
export const release = get<{ modelId: string }>('/talentUserBindingRoom/release')
/** Counts the user's bindings. */
export const findBindingRecord = get<void, number>('/talentUserBindingRoom/findBindingRecord')
export const optionList = get<object>('/talentUserBindingRoom/optionList')
