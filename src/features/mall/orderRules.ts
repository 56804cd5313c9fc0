import type { AfterSaleStatus, MallOrder, MallOrderItem } from '@/api/shopOrder'
import { codeTable, isCode } from '@/common/codeTable'
import { readTime } from '@/common/dates'
import { standingBy } from '@/components/payment/standing'
import { isInPayWindow } from '@/components/payment/usePayWindow'

export const orderStatus = codeTable(
  {
    0: ['待付款', 'amber'],
    1: ['待发货', 'gold'],
    3: ['待收货', 'gold'],
    4: ['已完成', 'green'],
    5: ['已取消', 'grey'],
  },
  { accent: true },
)

export const payStatus = codeTable({ 0: '待支付', 1: '已支付', 3: '已支付', 4: '已支付', 5: '已取消' })

export const afterSaleStatus = codeTable(
  {
    1: ['申请中', 'amber'],
    2: ['通过申请', 'gold'],
    3: ['拒绝申请', 'red'],
    4: ['买家退货，待卖家收货', 'gold'],
    5: ['卖家终止售后', 'red'],
    6: ['买家取消售后', 'grey'],
    7: ['待平台退款', 'amber'],
    8: ['完成售后', 'green'],
  },
  { accent: true },
)

export const hasStatus = (order: Pick<MallOrder, 'orderStatus'> | null | undefined, ...codes: number[]) =>
  isCode(order?.orderStatus, ...codes)

/** Whether the after-sale status is one of `codes`. A missing status counts as 0: no return or refund was requested. */
export const isAmong = (status: AfterSaleStatus | undefined, ...codes: number[]) => codes.includes(Number(status ?? 0))

export const isPaidOrder = (order: MallOrder | null | undefined) => hasStatus(order, 1, 3, 4)
export const isUnpaidOrder = (order: MallOrder | null | undefined) => hasStatus(order, 0)
export const orderStanding = (order: MallOrder | null | undefined) =>
  standingBy(order, {
    paid: isPaidOrder,
    refunded: one => hasStatus(one, 5) && !!one.payTime,
    closed: one => hasStatus(one, 5),
    overdue: one => isOverdue(one),
  })
export const goodsIds = (items: Pick<MallOrderItem, 'goodsId'>[] | null | undefined) =>
  (items ?? []).map(({ goodsId }) => goodsId)
/**
 * Keys of what an order is for: the goods, and their variants. Without the variants, 250 g would count as the 500 g
 * ordered before, and a user who has ordered both would not be told that one was refused.
 */
export const orderedThings = (items: Pick<MallOrderItem, 'goodsId' | 'simpleSpecs'>[] | null | undefined) => [
  ...goodsIds(items),
  ...(items ?? []).map(({ goodsId, simpleSpecs }) => `${goodsId}/${simpleSpecs ?? ''}`),
]
export const mayClaim = (order: MallOrder) => isAmong(order.afterSaleStatus, 0, 3, 5, 6)
export const isOverdue = (order: MallOrder, now = Date.now()) =>
  hasStatus(order, 0) && !isInPayWindow(order.createTime, now)

const awaitsReview = ({ evaluateStatus }: MallOrderItem) => evaluateStatus === null || String(evaluateStatus) === '0'

export type OrderAction = '取消订单' | '发布评价' | '申请售后' | '确认收货' | '删除订单' | '立即付款'

/** The actions that a mall order offers the buyer at the time `now`, from the first button on its card to the last. */
export function orderActions(order: MallOrder, now = Date.now()): OrderAction[] {
  const isPayable = hasStatus(order, 0) && !isOverdue(order, now)
  const isReceived = hasStatus(order, 4)
  const offers: [OrderAction, boolean][] = [
    ['取消订单', isPayable],
    ['发布评价', isReceived && !!order.orderItems?.some(awaitsReview) && !isAmong(order.afterSaleStatus, 5, 8)],
    ['申请售后', hasStatus(order, 1, 3) && mayClaim(order)],
    ['确认收货', hasStatus(order, 3) && mayClaim(order)],
    ['删除订单', isReceived || isAmong(order.afterSaleStatus, 8)],
    ['立即付款', isPayable],
  ]
  return offers.filter(([, isOffered]) => isOffered).map(([action]) => action)
}

const hour = 3_600_000
const receiptHours = 10 * 24

/** The time until an order counts as received even if the buyer does not confirm it; undefined before it is shipped. */
export function receiptTimeLeft(logisticsTime: string | null, now = Date.now()) {
  const shipped = readTime(logisticsTime)
  if (!shipped) return undefined
  const hours = Math.max(0, Math.floor(receiptHours - (now - shipped.getTime()) / hour))
  return { days: Math.floor(hours / 24), hours: hours % 24 }
}
