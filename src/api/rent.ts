import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface RentListing {
  sysId: string
  rentItemName: string | null
  summary: string | null
  coverUrl: ImageRef | null
  /** The code of the district. Its name is in the answer of `getListByParentCode({ parentCode: 28 })`. */
  rentArea: string | number | null
  /** The rent as a text to show, with its unit. */
  rental: string | null
  detailUrls: ImageRef | null
  /** HTML. */
  briefIntroduction: string | null
  /** The names of the contact persons, joined by ",". */
  contact: string | null
  /** The phone numbers of the contact persons, joined by ",". */
  phone: string | null
}

interface SiteDemand {
  rentItemId: string
  demander: string
  mobile: string
  demandContent: string
  enterpriseName: string
}

export interface RentDemand {
  id: string
  rentItemName: string | null
  enterpriseName: string | null
  demandContent: string | null
  createTime: string | null
  /** "1" once the park has replied. */
  replyStatus: string | null
  replyContent: string | null
}

export const findPage = post<PageQuery & { searchKey: string; rentArea: string | number }, PageResult<RentListing>>(
  '/app/rent/findPage',
)
export const findById = get<object>('/app/rent/findById')
export const demandFindPage = post<PageQuery & { searchKey: string }, PageResult<RentDemand>>(
  '/app/rent/demand/findPage',
)
export const addRecord = post<SiteDemand>('/app/rent/demand/save')
