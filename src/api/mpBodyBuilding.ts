import { get, post, type PageQuery } from '@/util/request'

export interface StaffClubForm {
  areaId: string
  areaName?: string
  businessId: string
  businessName: string
  tonyId: string
  tonyName: string
  applyName: string
  phone: string
  applyDate: string
  timesId: string
  timesName: string
  maxLimit: number | string
  enterpriseId: string
  enterpriseName?: string
  note?: string
}

export interface StaffClubOrder extends Partial<StaffClubForm> {
  /** Each group with its chosen item. */
  skuInfo: object[]
  totalNum: number
  note?: string
  maxSurplus?: number
}

export interface StaffClubFilter {
  areaId: string
  phone: string
  keyword?: string
  payStatus?: number | string
  signType?: number
  dayType?: number
  /** 0 staff club, 1 shared resources. */
  suitType?: number
  businessType?: number
  orderType?: number
  tonyId?: string
  beginDate?: string
  endDate?: string
}

export interface StaffClubBooking {
  id: string
  /** Phone numbers of those who may write it off. */
  managerPhone: string
}

export const findTimesList = get<{ tonyId: string; date: string }>('/mpBodyBuilding/findTimesList')
/** Creates and prices the booking. */
export const calculationFee = post<StaffClubForm>('/mpBodyBuilding/calculationFee')
/** The booking as `calculationFee` answered it. */
export const save = post<object>('/mpBodyBuilding/save')
/** For somebody else. */
export const saveByApp = post<StaffClubForm>('/mpBodyBuilding/saveByApp')
export const saveOrderByApp = post<StaffClubOrder>('/mpBodyBuilding/saveOrderByApp')
export const findPageList = post<PageQuery & StaffClubFilter>('/mpBodyBuilding/findPageList')
export const findById = get<{ modelId: string }, StaffClubBooking | null>('/mpBodyBuilding/findById')
export const cancel = get<{ modelId: string }>('/mpBodyBuilding/cancel')
/** Writes the booking off. */
export const sign = get<{ modelId: string }>('/mpBodyBuilding/sign')
