import { get, post, withoutToast, type PageQuery } from '@/util/request'
import type { ActivityApplyForm } from './momentActivityApply'

export const saveOrder = post<ActivityApplyForm>('/momentActivityOrder/saveOrder', withoutToast)
export const continuePay = get<{ modelId: string }>('/momentActivityOrder/continuePay', withoutToast)
export const cancelOrder = get<{ modelId: string }>('/momentActivityOrder/cancelOrder', withoutToast)
export const deleteOrder = get<{ modelId: string }>('/momentActivityOrder/deleteOrder', withoutToast)
export const findActivityOrderList = post<PageQuery & { orderStatus?: number; isUse?: number }>(
  '/momentActivityOrder/findPageList',
)
export const findActivityOrderInfo = get<{ modelId: string }>('/momentActivityOrder/findById')
export const findPageInvoice = post<PageQuery>('/momentActivityOrder/findPageInvoice')
