/*
 * Carries shop orders from checkout to receipt, with `orderStatus` going from '0' (unpaid) over
 * '1' (paid) and '3' (shipped) to '4' (received), or to '5' (cancelled). Saving an order takes
 * stock, coupons and cart lines; cancelling it or missing the payment deadline gives stock and
 * coupons back through `release`. Deadlines take effect when `ordersOf` reads the orders, so the
 * requests that depend on them go through it or through `ownOrder`.
 */
import * as api from '@/api/shopOrder'
import { str2Time } from '@/common/dates'
import { fenText, toFen } from '@/common/money'
import {
  mentions,
  newId,
  now,
  page,
  payable,
  priceStep,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
  type Row,
} from '../kit'
import { leaveCart } from './shopCart'
import { priceOrder, returnCoupons, useCoupons } from './shopCoupon'
import { checkLines, returnStock, skuLine, takeStock } from './shopGoods'
import { orders, type Order } from './shopOrderSamples'

const payMinutes = 30
const receiptMinutes = 10 * 24 * 60

const minutesSince = (time: string | null) => (Math.floor(Date.now() / 1000) * 1000 - str2Time(time)) / 60_000

/**
 * A missing status is null, which `Number` turns into 0, so orders without an after-sale request
 * pass as undisputed.
 */
const afterSaleOf = (order: Order) => Number(order.afterSaleStatus)
/**
 * True unless a refund or return is under way or completed. A request that was refused, stopped or cancelled does not
 * count.
 */
const isUndisputed = (order: Order) => [0, 3, 5, 6].includes(afterSaleOf(order))
/**
 * Exactly 30 minutes is still in time. Of the unpaid samples, the one of 10 minutes can be paid
 * and the one of 31 minutes is overdue.
 */
const isOverdue = (order: Order) => order.orderStatus === '0' && minutesSince(order.createTime) > payMinutes
export const isClaimable = (order: Order) => !!order.payTime && isUndisputed(order)
export const isReviewable = (order: Order) => order.orderStatus === '4' && ![5, 8].includes(afterSaleOf(order))

/**
 * The flag makes this safe to repeat: an overdue order is released on reading and may be cancelled
 * later, yet its stock and coupons must come back only once.
 */
function release(order: Order) {
  if (order.isReleased) return
  returnStock(order.orderItems)
  returnCoupons(order.couponIds)
  order.isReleased = true
}

function cancel(order: Order) {
  order.orderStatus = '5'
  release(order)
}

/**
 * A user's orders. Before it returns them, this function gives back the stock and the coupons of all orders that were
 * not paid in time, and counts undisputed orders as received if they were shipped ten days ago or earlier.
 */
export function ordersOf(user: Row) {
  // Goes through the orders of all users, not just this one, because unpaid orders of others also
  // hold stock.
  for (const order of orders.rows) {
    // The status stays '0', so an overdue order remains in the list and can still be cancelled,
    // while `mustBePayable` refuses it.
    if (isOverdue(order)) release(order)
    const isDue = order.orderStatus === '3' && minutesSince(order.logisticsTime) >= receiptMinutes
    if (isDue && isUndisputed(order)) order.orderStatus = '4'
  }
  return orders.where({ userId: user.id, isRemoved: false })
}

export const ownOrder = (user: Row, id: string | undefined) =>
  ordersOf(user).find(order => order.id === id) ?? refuse('订单不存在或已被删除')

function mustBePayable(order: Order) {
  if (order.orderStatus !== '0') refuse('订单已支付或已取消')
  if (isOverdue(order)) refuse('订单支付超时，请重新下单')
}

const markPaid = (order: Order) => void Object.assign(order, { orderStatus: '1', payTime: now() })

resource(api, {
  checkOrder: ({ input }) => void checkLines(input.orderItems),
  saveOrder: ({ me, input }) => {
    const { orderItems, consigneeName, consigneeMobile, consigneeAddress, consigneeDetail } = input
    if (!orderItems?.length) refuse('请选择要购买的商品')
    if (!consigneeName || !consigneeMobile || !consigneeAddress) refuse('请填写完整的收货地址')
    // Every check up to the price comparison comes before `takeStock`, so an order refused by them
    // has taken no stock, coupons or cart lines.
    checkLines(orderItems)
    const { goodsFen, reduceFen, totalFen, couponIds } = priceOrder(me.id, orderItems, input.counpons ?? [])
    // The price is worked out again here and compared in fen, as whole numbers, so an order is
    // saved only at the total that the user saw.
    if (toFen(input.totalPrice) !== totalFen) refuse('订单金额已变化，请返回后重新下单')
    takeStock(orderItems)
    useCoupons(couponIds)
    leaveCart(
      me.id,
      orderItems.map(({ skuSn }) => skuSn),
    )
    const order = orders.add({
      userId: me.id,
      orderStatus: '0',
      afterSaleStatus: null,
      orderItems: orderItems.map(({ skuSn, buyCount }) => ({
        ...skuLine(skuSn),
        id: newId(),
        buyCount,
        evaluateStatus: null,
      })),
      goodsPrice: fenText(goodsFen),
      reducePrice: fenText(reduceFen),
      totalPrice: fenText(totalFen),
      createTime: now(),
      payTime: null,
      logisticsTime: null,
      consigneeName,
      consigneeMobile,
      consigneeAddress,
      consigneeDetail,
      note: input.note || null,
      couponIds,
      isReleased: false,
      isRemoved: false,
    })
    // With nothing to pay, no payment would ever settle the order, and it would become overdue. It
    // therefore goes straight to '1'.
    if (!totalFen) markPaid(order)
    return order
  },
  // Check only whether the order can still be paid: its goods were taken from the stock when it was saved.
  checkStock: ({ me, input }) => mustBePayable(ownOrder(me, input.id)),
  findList: ({ me, input }) => {
    const { orderStatus, id } = input
    // No status at all asks for the orders that `isClaimable` accepts, an empty one for every
    // order, and others are compared as text, so 1 finds '1'.
    const fits = (order: Order) =>
      orderStatus === undefined ? isClaimable(order) : orderStatus === '' || String(orderStatus) === order.orderStatus
    return page(
      ordersOf(me).filter(order => fits(order) && mentions(id, order.id)),
      input,
    )
  },
  // Finds orders that the buyer has deleted from the list, too: an invoice still leads to them.
  findById4App: ({ me, id }) => requireOwn(me, orders.find(id), '订单不存在'),
  cancel: ({ me, id }) => {
    const order = ownOrder(me, id)
    if (order.orderStatus !== '0') refuse('只能取消待付款的订单')
    cancel(order)
  },
  complete: ({ me, id }) => {
    const order = ownOrder(me, id)
    if (order.orderStatus !== '3' || !isUndisputed(order)) refuse('该订单当前不能确认收货')
    order.orderStatus = '4'
  },
  removeOrder: ({ me, id }) => {
    const order = ownOrder(me, id)
    if (order.orderStatus !== '4' && afterSaleOf(order) !== 8) refuse('订单尚未完成，不能删除')
    // Only hides the order from `ordersOf`; the row stays in the collection.
    order.isRemoved = true
  },
  // Orders are counted by status, but reviews by order line. The fresh samples give 1 unpaid (the
  // overdue one is left out), 2 undelivered, 1 shipped and 1 line to review.
  statisticsOrderCount: ({ me }) => {
    const open = ordersOf(me).filter(order => !isOverdue(order) && afterSaleOf(order) !== 8)
    const count = (status: string) => open.filter(({ orderStatus }) => orderStatus === status).length
    const lines = open.filter(isReviewable).flatMap(({ orderItems }) => orderItems)
    return {
      unpaidTotal: count('0'),
      undeliveredTotal: count('1'),
      waitReceivinTotal: count('3'),
      waitingEvaluateTotal: lines.filter(({ evaluateStatus }) => !evaluateStatus).length,
    }
  },
})

payable(
  7,
  ({ recordIdSystem }, payer) => {
    // An id that is not an order gives undefined instead of a refusal. For an order, the fee comes
    // from the stored total, and the status changes only when `settle` is called.
    if (!orders.find(recordIdSystem)) return undefined
    const order = ownOrder(payer, recordIdSystem)
    mustBePayable(order)
    return { fee: toFen(order.totalPrice), settle: () => markPaid(order) }
  },
  id => cancel(orders.get(id)),
)

export const orderLabel = ({ consigneeName, orderItems, totalPrice }: Order) =>
  `${consigneeName}：${orderItems.map(({ goodsName }) => goodsName).join('、')} ￥${totalPrice}`

steps('商城订单', orders, orderLabel, {
  改价: priceStep('totalPrice', order => order.orderStatus === '0'),
  // Sets a status that the app does not know, as a newer backend might.
  换成新状态: statusStep('orderStatus', '0', '7'),
  发货: {
    when: order => order.orderStatus === '1' && isUndisputed(order),
    // The shipping time starts the ten days after which `ordersOf` counts the order as received.
    run: order => void Object.assign(order, { orderStatus: '3', logisticsTime: now() }),
  },
})
