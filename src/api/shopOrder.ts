import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MallEvaluation } from './shopMemberEvaluation'
import type { MediaList, Yuan } from './types'

/** Goods that a user is about to buy. */
export interface OrderItem {
  skuSn: string
  buyCount: number
  goodsId: string
  mediaList?: MediaList
}

/** What the app shows of goods in carts, orders and after-sale requests. */
export interface GoodsLine {
  goodsName: string | null
  /** The price of one piece. */
  price: Yuan
  buyCount: number | null
  /** The chosen options: JSON text of a list such as `["红", "XL"]`. */
  simpleSpecs: string | null
  mediaList: MediaList
}

export interface MallOrderItem extends GoodsLine {
  id: string
  goodsId: string
  /** Null or 0 until the buyer has reviewed the goods. If the field is missing, they count as reviewed. */
  evaluateStatus?: number | string | null
  evaluationInfo?: MallEvaluation | null
}

/**
 * How far the buyer's request for a return or refund has come: a number from 1 to 8, which `afterSaleStatus` in
 * `features/mall/orderRules` puts into words. Null, 0 or empty: the buyer has made no such request.
 */
export type AfterSaleStatus = number | string | null

interface Consignee {
  consigneeName: string | null
  consigneeMobile: string | null
  /** Province, prefecture and county, joined by "/". */
  consigneeAddress: string | null
  /** Street and house. */
  consigneeDetail: string | null
}

export interface MallOrder extends Consignee {
  id: string
  /** "0" to be paid, "1" to be shipped, "3" on its way, "4" received, "5" cancelled. The app knows no "2". */
  orderStatus: string | null
  afterSaleStatus?: AfterSaleStatus
  totalPrice: Yuan
  /** The price before all reductions. */
  goodsPrice: Yuan
  reducePrice: Yuan
  createTime: string | null
  payTime: string | null
  /** When the order was shipped. */
  logisticsTime: string | null
  orderItems: MallOrderItem[] | null
}

/** The part of a new order that is also sent alone, to ask which coupons can be used for its goods. */
export interface OrderContent {
  orderItems: OrderItem[]
  totalPrice: number | string
  note: string
  orderFrom: string
  orderType: string
  payFrom: string
}

interface NewOrder extends OrderContent, Consignee {
  isDefault: number
  /**
   * The chosen coupons: first the one for the whole order, if any, then those for single goods. Each is sent with all
   * fields that the backend has listed for it, not only with these two.
   */
  counpons: { id: string; reducePrice?: Yuan }[]
}

export interface OrderCounts {
  unpaidTotal: number
  undeliveredTotal: number
  waitReceivinTotal: number
  waitingEvaluateTotal: number
}

export const checkOrder = post<{ orderItems: OrderItem[] }>('/shopOrder/checkOrder')
export const saveOrder = post<NewOrder, MallOrder>('/shopOrder/saveOrder')
export const checkStock = post<MallOrder>('/shopOrder/checkStock')
/**
 * An empty `orderStatus` finds orders of every status. If the field is left out, the backend chooses the orders for the
 * list 售后申请, where users request refunds and returns. Despite its name, `id` is what the user searches for: an order
 * number, or a part of one.
 */
export const findList = post<PageQuery & { orderStatus?: number | string; id?: string }, PageResult<MallOrder>>(
  '/shopOrder/findList',
)
export const findById4App = get<{ modelId: string }, MallOrder>('/shopOrder/findById4App')
export const complete = get<{ modelId: string }>('/shopOrder/complete')
export const cancel = get<{ modelId: string }>('/shopOrder/cancel')
export const removeOrder = get<{ modelId: string }>('/shopOrder/removeOrder')
export const statisticsOrderCount = get<void, OrderCounts>('/shopOrder/statisticsOrderCount')
export const findOrderItemList = post<
  PageQuery & { keyword: string; evaluateStatus: number },
  PageResult<MallOrderItem>
>('/shopOrder/findOrderItemList')
export const findUnbilledList = post<PageQuery, PageResult<MallOrder>>('/shopOrder/findUnbilledList')
