import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { StaffClubBusiness } from './mpBusiness'
import type { ImageRef, Yuan } from './types'

interface SkuItem {
  id: string
  itemName: string
  price: Yuan
  /** True for the item that the user has chosen. The app sets this, not the backend. */
  isdefalt?: boolean
}

/** An option of a purchase, such as the material, with the items to choose from. */
export interface SkuGroup {
  id: string
  name: string
  skuItemInfo: SkuItem[] | null
}

/** Something that a business offers to book or to buy. Field names call it "tony", for instance `tonyId`. */
export interface StaffClubResource {
  id: string
  name: string
  businessName: string | null
  price: Yuan
  /** 1: users book a time slot. 2: they buy something for a time slot, such as the cleaning of three shirts. */
  bookable: number
  /**
   * 0 if the resource is closed. The app then offers no booking (`bookable` 1), but still offers a purchase (`bookable`
   * 2).
   */
  status: number
  /** A text that the user must confirm before booking. */
  bookGuide: string | null
  openDates: string[] | null
  /** For a resource that users buy: how many pieces are in stock. */
  bookingTimes: number | null
  avatar: ImageRef | null
  noteIntro: string | null
  orderIntro: string | null
  skuInfo: SkuGroup[] | null
  /**
   * 0 and 1 are two types of gates at the entrance. The app treats them alike: the page of a booking shows a QR code to
   * enter with. Any other value means no gate. Used only for resources outside the staff club (`CommonResource`).
   */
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
/** The resources that the manager with this phone number is in charge of. */
export const optionListByPhone = get<{ phone: string }, ResourceOption[] | null>('/mpHaircutTony/optionListByPhone')
export const findListByAuthUser = get<UserResourceQuery, StaffClubResource[] | null>(
  '/mpHaircutTony/findListByAuthUser',
)
export const findOptionListByAuthUser = get<UserResourceQuery, ResourceOption[] | null>(
  '/mpHaircutTony/findOptionListByAuthUser',
)
export const mpHaircutOptionList = get<object>('/mpHaircutTony/optionList')
