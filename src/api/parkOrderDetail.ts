import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef, Yuan } from './types'

/**
 * One line of a venue order: a court, a pitch or another part of a venue, booked for one period. Each line has its own
 * QR code and check-in (核销), and can be cancelled by itself.
 */
export interface ParkOrderDetail {
  id: string
  orderId: string
  resourceId: string
  parkName: string | null
  resourceName: string | null
  reserveDate: string | null
  beginTime: string | null
  endTime: string | null
  price: Yuan
  image: ImageRef | null
  /** -1 系统取消, 0 待审核, 1 待核销, 2 待使用, 3 已使用, 4 进行中, 5 已结束, 6 已完成, 7 已取消, 8 已拒绝. */
  status: number
  /** 0 unpaid, 1 paid, 2 nothing to pay. */
  payStatus: number | null
  payTime: string | null
  userName: string | null
  phone: string | null
  createTime: string | null
  orderTime: string | null
  lastCancelTime: string | null
  /** Despite its name, 1 means that the venue is out of use, for the reason in `disabledInfo`. */
  isUse: number | null
  disabledInfo: string | null
  adminMobile: string | null
}

interface VenueOrderFilter {
  status: number | string
  phone?: string
  phoneFuzzy?: string
  parkId?: string
  itemId?: string
  resourceId?: string
  reserveDateBegin?: string
  reserveDateEnd?: string
}

export const findPageList = post<PageQuery & VenueOrderFilter, PageResult<ParkOrderDetail>>(
  '/parkOrderDetail/findPageList',
)
export const findById = get<{ modelId: string }, ParkOrderDetail | null>('/parkOrderDetail/findById')
/** Cancels one line of an order. Despite its name, `orderId` is the id of that line. */
export const cancel = get<{ orderId: string }>('/parkOrderDetail/cancelByApp')
