import { get, post, type PageQuery } from '@/util/request'

export interface CarForm {
  id?: string
  carBrand: string
  carNumber: string
  seatNumber: number | string
  statusStr: string
  driver: string
  driverPhone: string
}

export const findPageList = post<PageQuery & { areaId: string; reqSource: number; phone: string }>(
  '/officialCar/findPageList',
)
export const save = post<CarForm>('/officialCar/save')
export const deleteById = get<{ modelId: string }>('/officialCar/deleteById')
/** The cars that can serve an application. */
export const optionList = get<{ areaId: string; applyId: string }>('/officialCar/optionList')
export const findById = get<object>('/officialCar/findById')
