import { get, post, withoutToast, type PageQuery, type PageResult } from '@/util/request'
import type { ActivityApplyForm } from './momentActivityApply'
import type { Yuan } from './types'

/** A user's sign-up for a community activity, whether it has a fee or not. */
export interface ActivityOrder {
  id: string
  /**
   * 1 the user has attended (已完成), 2 signed up, but not attended yet (交易完成), 3 not paid yet (待付款), 4 cancelled (已取消), 5
   * refunded (已退款).
   */
  status: number | null
  /** The state of the payment: 1 unpaid, 3 cancelled, any other value paid. */
  orderStatus: number | null
  /** 1 if the user may still cancel a sign-up that is paid or free. An unpaid one can be cancelled in any case. */
  cancelStatus: number | null
  /** 1 if the order has a QR code for the entrance. The code is still valid only if `isValidCode` is 1 as well. */
  applyStatus: number | null
  isValidCode: number | null
  qrcodeContent: string | null
  /** 0 if the activity has a fee. */
  isFree: number | null
  payOrderId: string | null
  applyMoney: Yuan
  realMoney: Yuan
  /**
   * How the user has paid: the `payType` of a provider in `platform/payProviders`, otherwise cash. A cancelled order
   * without a `payType` was never paid.
   */
  payType: number | null
  payTime: string | null
  createTime: string | null
  activityName: string | null
  activityCover: string | null
  activityTime: string | null
  startTime: string | null
  address: string | null
  organizer: string | null
  contact: string | null
  phone: string | null
  userName: string | null
  userPhone: string | null
}

export const saveOrder = post<ActivityApplyForm, ActivityOrder | null>('/momentActivityOrder/saveOrder', withoutToast)
export const continuePay = get<{ modelId: string }, ActivityOrder>('/momentActivityOrder/continuePay', withoutToast)
export const cancelOrder = get<{ modelId: string }>('/momentActivityOrder/cancelOrder', withoutToast)
export const deleteOrder = get<{ modelId: string }>('/momentActivityOrder/deleteOrder', withoutToast)
export const findActivityOrderList = post<
  PageQuery & { orderStatus?: number; isUse?: number },
  PageResult<ActivityOrder>
>('/momentActivityOrder/findPageList')
export const findActivityOrderInfo = get<{ modelId: string }, ActivityOrder | null>('/momentActivityOrder/findById')
export const findPageInvoice = post<PageQuery, PageResult<ActivityOrder>>('/momentActivityOrder/findPageInvoice')
