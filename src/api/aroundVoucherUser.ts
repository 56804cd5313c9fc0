import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { AroundVoucher } from './aroundVoucher'
import type { Yuan } from './types'

/**
 * A voucher that a user has ordered, paid or not. An order of three vouchers makes three such records, each with its
 * own voucher code and its own refund.
 */
export interface AroundVoucherUser {
  id: string
  /** The id of the order. All vouchers of an order are paid together. */
  orderId: string
  voucherId: string
  releaseId: string
  sellerProviderCode: string
  sellerProviderName: string | null
  userName: string | null
  /** "1" unpaid; "0" and "2" both count as paid. */
  payStatus: string | null
  /** "0" unused, "1" used. */
  useState: string | null
  /** "0" no refund requested, "1" refund requested, "2" refunded. */
  refundStatus: string | null
  /** "2" if the park has settled the voucher with the provider. It can then no longer be refunded. */
  settlementStatus: string | null
}

export interface VoucherRow extends AroundVoucherUser {
  voucherName: string | null
  cDes: string | null
  cDenomination: Yuan
  startDate: string | null
  endDate: string | null
  voucherDetail: AroundVoucher | null
}

export interface UnbilledVoucherOrder {
  orderId: string
  orderList: (AroundVoucherUser & { payTime: string | null; payAmount: Yuan; cdes: string | null })[] | null
}

interface VoucherOrder {
  releaseId: string
  voucherId: string
  sellerProviderCode: string
  sellerProviderName: string
  userName: string
  userPhone: string
  buyVoucherCount: number
}

interface VoucherFilter {
  onlyOwner: string
  multiplePayStatus?: string
  useState?: string
  multipleRefundStatus?: string
  expire?: string
  payStatus?: string
}

/** Orders vouchers. Answers the id of the order, which the payment needs. */
export const createVoucherOrder = post<VoucherOrder, string>('/aroundVoucherUser/createVoucherOrder')
export const getVoucherUserListByOrderId = get<{ mainOrderId: string }, AroundVoucherUser[] | null>(
  '/aroundVoucherUser/getVoucherUserListByOrderId',
)
export const mobPageVoucher = post<PageQuery & VoucherFilter, PageResult<VoucherRow>>(
  '/aroundVoucherUser/mobPageVoucher',
)
export const findById = get<{ modelId: string }, AroundVoucherUser | null>('/aroundVoucherUser/findById')
export const applyRefund = post<{ id: string; applicantName: string; applicantPhone: string }>(
  '/aroundVoucherUser/applyRefund',
)
export const findUnbilledList = post<PageQuery, PageResult<UnbilledVoucherOrder>>('/aroundVoucherUser/findUnbilledList')
export const save = post<object>('/aroundVoucherUser/save')
export const findPageList = post<PageQuery>('/aroundVoucherUser/findPageList')
