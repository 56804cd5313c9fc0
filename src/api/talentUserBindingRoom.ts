import { get, post, type PageQuery } from '@/util/request'
import type { RoomPlace } from './types'

export interface RoomBinding extends RoomPlace {
  userName: string
  areaName: string
  phone: string
  cardNumber: string
}

export const save = post<RoomBinding>('/talentUserBindingRoom/save')
export const findPageList = get<PageQuery>('/talentUserBindingRoom/findPageList')
export const release = get<{ modelId: string }>('/talentUserBindingRoom/release')
/** Counts the user's bindings. */
export const findBindingRecord = get<void, number>('/talentUserBindingRoom/findBindingRecord')
export const optionList = get<object>('/talentUserBindingRoom/optionList')
