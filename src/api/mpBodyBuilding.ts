import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { SkuGroup } from './mpHaircutTony'
import type { Yuan } from './types'

export interface StaffClubSlot {
  id: string
  /** The time range, such as "19:00-20:00". */
  value: string
  /** How many places the slot has in all. */
  limit: number | string
  /** How many places are taken. */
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
  /**
   * If a manager books for somebody else: the id of that person's enterprise. If users book for themselves: the id of
   * their membership in the enterprise.
   */
  enterpriseId?: string
  enterpriseName?: string
  note?: string | null
}

interface StaffClubOrder extends StaffClubForm {
  /** The groups of options, such as the material, each reduced to the one item that the user has chosen. */
  skuInfo: SkuGroup[]
  totalNum: number
  /**
   * How many places the time slot had left when the user chose it. `totalNum` may not be higher, since each piece that
   * the user buys takes a place.
   */
  maxSurplus: number
}

export interface StaffClubBooking extends StaffClubForm {
  id: string
  qrcode: string | null
  /** "0" unpaid, "1" paid, "2" nothing to pay, "3" and "4" refunded. */
  payStatus: string
  /** 0 未签到 (booked, not checked in yet), 1 已签到, 2 已取消, 4 进行中. */
  signType: number | string
  /** 0: a booking in the staff club (职工之家). 1: a booking with a provider outside the staff club (公共资源). */
  suitType: number
  /** The amount due. */
  receMoney: Yuan
  /** The amount paid. */
  realMoney: Yuan
  /** Despite its name, 0 means that the user may cancel the booking. Only used if `suitType` is 1. */
  allowCancel: number | string | null
  /** For a purchase: the chosen options, as JSON text of a list of `SkuGroup`. */
  skuInfo: string | null
  totalNum: number | null
  createTime: string
  /** Phone numbers of the managers who may record that the person who booked has come. */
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
  /** If a manager searches the bookings of others: the name or phone number of the person who booked. */
  keyword?: string
  signType?: number
  dayType?: number
  /** How the list is sorted: "1" by the time of ordering, "2" by the booked time. */
  orderType?: string
  tonyId?: string
}

export const findTimesList = get<{ tonyId: string; date: string }, StaffClubSlot[] | null>(
  '/mpBodyBuilding/findTimesList',
)
/** Creates a booking. The answer is the stored booking with its price. */
export const calculationFee = post<StaffClubForm, StaffClubBooking>('/mpBodyBuilding/calculationFee')
/**
 * Sends a booking to the backend before each payment on a settlement page. If the backend refuses the booking, say
 * because it is paid already, the payment does not begin.
 */
export const save = post<StaffClubBooking>('/mpBodyBuilding/save')
/** Lets a manager book a slot for somebody else. */
export const saveByApp = post<StaffClubForm>('/mpBodyBuilding/saveByApp')
export const saveOrderByApp = post<StaffClubOrder, StaffClubBooking>('/mpBodyBuilding/saveOrderByApp')
export const findPageList = post<PageQuery & StaffClubFilter, PageResult<StaffClubBooking>>(
  '/mpBodyBuilding/findPageList',
)
export const findById = get<{ modelId: string }, StaffClubBooking | null>('/mpBodyBuilding/findById')
export const cancel = get<{ modelId: string }>('/mpBodyBuilding/cancel')
/** Records that the person who booked has come. */
export const sign = get<{ modelId: string }>('/mpBodyBuilding/sign')
