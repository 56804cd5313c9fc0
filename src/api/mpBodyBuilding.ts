import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { SkuGroup } from './mpHaircutTony'
import type { Yuan } from './types'

export interface StaffClubSlot {
  id: string
  /** Its time range. */
  value: string
  /** Places in all, and those that are taken. */
  limit: number | string
  number: number | string
}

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
  /** In one's own bookings the id of the membership, not of the enterprise. */
  enterpriseId?: string
  enterpriseName?: string
  note?: string | null
}

interface StaffClubOrder extends StaffClubForm {
  /** Each group with its chosen item. */
  skuInfo: SkuGroup[]
  totalNum: number
  /** The places that were left when the slot was chosen. */
  maxSurplus: number
}

export interface StaffClubBooking extends StaffClubForm {
  id: string
  qrcode: string | null
  /** "0" unpaid, "1" paid, "2" nothing to pay, "3" and "4" refunded. */
  payStatus: string
  /** 0 booked, 1 checked in, 2 cancelled, 4 under way. */
  signType: number | string
  /** 0 staff club, 1 common resource. */
  suitType: number
  /** Due, and paid. */
  receMoney: Yuan
  realMoney: Yuan
  /** 0 the booker may cancel. */
  allowCancel: number | string | null
  /** Of a purchase: the JSON text of its groups. */
  skuInfo: string | null
  totalNum: number | null
  createTime: string
  /** Phone numbers of those who may check it in. */
  managerPhone: string
}

export interface StaffClubFilter {
  areaId: string
  phone: string
  businessType: number | '' | null
  beginDate: string
  endDate: string
  payStatus?: number | ''
  suitType?: number
  /** This field and those below it are only for the managers' lists. */
  keyword?: string
  signType?: number
  dayType?: number
  /** "1" by the time of ordering, "2" by the booked time. */
  orderType?: string
  tonyId?: string
}

export const findTimesList = get<{ tonyId: string; date: string }, StaffClubSlot[] | null>(
  '/mpBodyBuilding/findTimesList',
)
/** Creates and prices the booking. */
export const calculationFee = post<StaffClubForm, StaffClubBooking>('/mpBodyBuilding/calculationFee')
/** Takes the booking as `calculationFee` answered it. */
export const save = post<StaffClubBooking>('/mpBodyBuilding/save')
/** Books for somebody else. */
export const saveByApp = post<StaffClubForm>('/mpBodyBuilding/saveByApp')
export const saveOrderByApp = post<StaffClubOrder, StaffClubBooking>('/mpBodyBuilding/saveOrderByApp')
export const findPageList = post<PageQuery & StaffClubFilter, PageResult<StaffClubBooking>>(
  '/mpBodyBuilding/findPageList',
)
export const findById = get<{ modelId: string }, StaffClubBooking | null>('/mpBodyBuilding/findById')
export const cancel = get<{ modelId: string }>('/mpBodyBuilding/cancel')
/** Checks the booking in. */
export const sign = get<{ modelId: string }>('/mpBodyBuilding/sign')
