/*
 * Saves bookings of office spaces and lists them page by page. A listed booking has the fields
 * that were sent, plus an id and the time of its creation.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

interface OfficeSpaceBooking {
  spaceId: string
  spaceName: string
  enterpriseName: string
  userName: string
  phone: string
  /** 0 待审核, 1 已预定, 2 已拒绝. */
  status: number
  /** 0 待支付, 1 已支付, 2 无需支付. */
  isPay: number
  beginTime: string
  endTime: string
  /** 0: the space is booked by whole days, 1: by mornings, afternoons and evenings. */
  bookType: number
  beginType?: number
  beginTypeName?: string
  endType?: number
  endTypeName?: string
  price: number | string
  orderBy: number
  note: string
  fileLength: number
  url: ImageRef
}

/**
 * `note` and `url` are left out and declared again, since they may be null here although a new
 * booking must supply them.
 */
export interface ListedSpaceBooking extends Omit<OfficeSpaceBooking, 'note' | 'url'> {
  id: string
  note: string | null
  url: ImageRef | null
  createTime: string | null
}

export const save = post<OfficeSpaceBooking>('/spaceBookingRecord/save')
/**
 * Shares its path with `spaceFindAppPageList`, but uses POST and gives typed rows.
 */
export const spfindAppPageList = post<PageQuery, PageResult<ListedSpaceBooking>>('/spaceBookingRecord/findAppPageList')
export const spaceFindAppPageList = get<object>('/spaceBookingRecord/findAppPageList')
