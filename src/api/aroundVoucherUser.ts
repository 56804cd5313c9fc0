import { get, post, type PageQuery } from '@/util/request'

export interface VoucherOrder {
  releaseId: string
  voucherId: string
  sellerProviderCode: string
  sellerProviderName: string
  userName: string
  userPhone: string
  buyVoucherCount: number
}

export interface VoucherFilter {
  onlyOwner: string
  multiplePayStatus?: string
  useState?: string
  multipleRefundStatus?: string
  expire?: string
  payStatus?: string
}

/** Answers the id of the main order, which payment wants. */
export const createVoucherOrder = post<VoucherOrder, string>('/aroundVoucherUser/createVoucherOrder')
export const getVoucherUserListByOrderId = get<{ mainOrderId: string }>(
  '/aroundVoucherUser/getVoucherUserListByOrderId',
)
export const mobPageVoucher = post<PageQuery & VoucherFilter>('/aroundVoucherUser/mobPageVoucher')
export const findById = get<{ modelId: string }>('/aroundVoucherUser/findById')
export const applyRefund = post<{ id: string; applicantName: string; applicantPhone: string }>(
  '/aroundVoucherUser/applyRefund',
)
export const findUnbilledList = post<PageQuery>('/aroundVoucherUser/findUnbilledList')
export const save = post<object>('/aroundVoucherUser/save')
export const findPageList = post<PageQuery>('/aroundVoucherUser/findPageList')
