import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { StaffClubBusiness } from './mpBusiness'
import type { ImageRef, Yuan } from './types'

interface SkuItem {
  id: string
  itemName: string
  price: Yuan
  /** Set by the app on the chosen item. */
  isdefalt?: boolean
}

/** One option of what is bought, with the items to choose from. */
export interface SkuGroup {
  id: string
  name: string
  skuItemInfo: SkuItem[] | null
}

/** What a business offers; bookings call it "tony". */
export interface StaffClubResource {
  id: string
  name: string
  businessName: string | null
  price: Yuan
  /** 1 a time slot is booked, 2 it is bought. */
  bookable: number
  /** 0 closed. */
  status: number
  /** To be acknowledged before booking. */
  bookGuide: string | null
  openDates: string[] | null
  /** The stock of what is bought. */
  bookingTimes: number | null
  avatar: ImageRef | null
  noteIntro: string | null
  orderIntro: string | null
  skuInfo: SkuGroup[] | null
  /** 0 or 1: a common resource that is entered with the code of its booking. */
  gateType: number | string | null
}

export interface CommonResource extends StaffClubResource {
  providerInfo: StaffClubBusiness | null
}

export type ResourceOption = Pick<StaffClubResource, 'id' | 'name'>

interface UserResourceQuery {
  businessId: string
  phone: string
  enterpriseId: string
}

export const findListById = get<{ businessId: string }, StaffClubResource[] | null>('/mpHaircutTony/findListById')
export const findById = get<{ id: string }, StaffClubResource | null>('/mpHaircutTony/findById')
export const pageResourceWithProvider = post<PageQuery, PageResult<CommonResource>>(
  '/mpHaircutTony/pageResourceWithProvider',
)
/** What the manager with that phone runs. */
export const optionListByPhone = get<{ phone: string }, ResourceOption[] | null>('/mpHaircutTony/optionListByPhone')
export const findListByAuthUser = get<UserResourceQuery, StaffClubResource[] | null>(
  '/mpHaircutTony/findListByAuthUser',
)
export const findOptionListByAuthUser = get<UserResourceQuery, ResourceOption[] | null>(
  '/mpHaircutTony/findOptionListByAuthUser',
)
export const mpHaircutOptionList = get<object>('/mpHaircutTony/optionList')
