import { get, post, type PageQuery } from '@/util/request'
import type { ImageRef, RoomPlace } from './types'

export interface Residence extends RoomPlace {
  areaId: string
  areaName: string
  userName: string
  cardNumber: string
}

export interface ResidenceDeclaration extends Residence {
  userPhone: string
  picture: ImageRef
  fileLength: number
}

export const findUserRent = get<{ cardNumber: string }, Residence | null>('/talentRentUserApply/findUserRent')
export const save = post<ResidenceDeclaration>('/talentRentUserApply/save')
export const findPageList = post<PageQuery>('/talentRentUserApply/findPageList')
export const findById = get<{ modelId: string }>('/talentRentUserApply/findById')
