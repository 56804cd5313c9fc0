import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Stored } from './types'

interface CarFields {
  carBrand: string
  seatNumber: number
  carNumber: string
  /** The car's regular driver. */
  driver: string
  driverPhone: string
  /** 0 可用, 2 暂停使用. */
  status: number
  carColor: string
  engineNo: string
  purchasingTime: string
  note: string
  orderBy: number
  areaId: string
  areaName: string
  contacts: string
  contactsPhone: string
  picture: string
}

export type OfficialCar = Stored<CarFields>
export type CarForm = CarFields & { id?: string; opt_type: 'add' | 'edit' }

export interface OfficialCarOption {
  officialCarId: string
  carNumber: string | null
  seatNumber: number | null
  /** A label for the car in the picker, with plate, make and seats. */
  carNumberStr: string | null
  driver: string | null
  driverPhone: string | null
}

export const findPageList = post<
  PageQuery & { areaId: string; reqSource: number; phone: string },
  PageResult<OfficialCar>
>('/officialCar/findPageList')
export const save = post<CarForm>('/officialCar/save')
export const deleteById = get<{ modelId: string }>('/officialCar/deleteById')
/** The cars that an approver can assign to the application `applyId`. */
export const optionList = get<{ areaId: string; applyId: string }, OfficialCarOption[] | null>(
  '/officialCar/optionList',
)
export const findById = get<object>('/officialCar/findById')
