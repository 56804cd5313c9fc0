import { get, post, type PageQuery } from '@/util/request'

export interface OrderItem {
  skuSn: string
  buyCount: number
  goodsId: string
  mediaList?: unknown
}

/** What is bought, without the address. */
export interface OrderContent {
  orderItems: OrderItem[]
  totalPrice: number | string
  note: string
  orderFrom: string
  orderType: string
  payFrom: string
}

export interface NewOrder extends OrderContent {
  consigneeDetail: string
  consigneeName: string
  consigneeMobile: string
  consigneeAddress: string
  isDefault: number
  counpons: unknown[]
}

export interface OrderCounts {
  unpaidTotal: number
  undeliveredTotal: number
  waitReceivinTotal: number
  waitingEvaluateTotal: number
}

export const checkOrder = post<{ orderItems: OrderItem[] }>('/shopOrder/checkOrder')
export const saveOrder = post<NewOrder>('/shopOrder/saveOrder')
export const checkStock = post<object>('/shopOrder/checkStock')
/** `id`: a search text. */
export const findList = post<PageQuery & { orderStatus?: number | string; id?: string }>('/shopOrder/findList')
export const findById4App = get<{ modelId: string }>('/shopOrder/findById4App')
export const complete = get<{ modelId: string }>('/shopOrder/complete')
export const cancel = get<{ modelId: string }>('/shopOrder/cancel')
export const removeOrder = get<{ modelId: string }>('/shopOrder/removeOrder')
export const statisticsOrderCount = get<void, OrderCounts>('/shopOrder/statisticsOrderCount')
export const findOrderItemList = post<PageQuery & { keyword: string; evaluateStatus: number }>(
  '/shopOrder/findOrderItemList',
)
export const findUnbilledList = post<PageQuery>('/shopOrder/findUnbilledList')
