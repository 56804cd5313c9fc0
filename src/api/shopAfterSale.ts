import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { AfterSaleStatus, MallOrderItem } from './shopOrder'
import type { Yuan } from './types'

interface AfterSaleRequest {
  /** 1 return and refund, 2 refund only. */
  serviceType: number
  orderId: string
  reason: string
  applyRefundPrice: number | string
  problemDesc: string
  fileLength: number
  /** The uploaded pictures: JSON text of a list, as `<vardo-upload stored-as="media">` writes it. */
  medias?: string
}

export interface MallAfterSale {
  id: string
  orderId: string
  serviceStatus: AfterSaleStatus
  serviceType: number | string | null
  reason: string | null
  problemDesc: string | null
  /** What was paid for the order. */
  totalPrice?: Yuan
  orderStatus?: string | null
  applyRefundPrice: Yuan
  actualRefundPrice: Yuan
  refundTime: string | null
  refundNote: string | null
  memberName: string | null
  memberPhone: string | null
  /** The person at the merchant who receives the returned goods. */
  consigneeName: string | null
  consigneePhone: string | null
  /** Where the buyer sends the returned goods. */
  consigneeAddress: string | null
  logisticsName: string | null
  logisticsNo: string | null
  deliverTime: string | null
  orderItems: MallOrderItem[] | null
}

export const save = post<AfterSaleRequest>('/shopAfterSale/save')
export const refundLogistics = post<{ id: string; logisticsNo: string; logisticsName: string; deliverTime: string }>(
  '/shopAfterSale/refundLogistics',
)
/**
 * Despite its name, `id` is what the user searches for, here and in `findApplyingList`: an order number, or a part of
 * one.
 */
export const findList = post<PageQuery & { id?: string }, PageResult<MallAfterSale>>('/shopAfterSale/findList')
export const findApplyingList = post<PageQuery & { id?: string }, PageResult<MallAfterSale>>(
  '/shopAfterSale/findApplyingList',
)
export const findById4App = get<{ modelId: string }, MallAfterSale>('/shopAfterSale/findById4App')
export const cancel = get<{ modelId: string }>('/shopAfterSale/cancel')
