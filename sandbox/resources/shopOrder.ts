import * as api from '@/api/shopOrder'
import { str2Time } from '@/common/dates'
import { fenText, toFen } from '@/common/money'
import {
  collection,
  idOf,
  minutesAgo,
  newId,
  now,
  page,
  payable,
  people,
  refuse,
  resource,
  steps,
  type Row,
} from '../kit'
import { leaveCart } from './shopCart'
import { priceOrder, returnCoupons, useCoupons } from './shopCoupon'
import { checkLines, returnStock, sampleSku, skuLine, takeStock } from './shopGoods'

export type Line = api.MallOrderItem & api.OrderItem

export interface Order extends api.MallOrder {
  userId: string
  orderItems: Line[]
  note: string | null
  couponIds: string[]
  /** Stock and coupons have gone back. */
  isReleased: boolean
  /** Deleted from the buyer's list. */
  isRemoved: boolean
}

const hour = 60
const day = 24 * hour
const payMinutes = 30
const receiptMinutes = 10 * day

const minutesSince = (time: string | null) => (Math.floor(Date.now() / 1000) * 1000 - str2Time(time)) / 60_000

interface Sample {
  status: string
  minutes: number
  /** The place among the goods, and the count. */
  lines: [goods: number, count: number][]
  off?: string
  afterSale?: number
  isReviewed?: boolean
}

const samples: Sample[] = [
  { status: '0', minutes: 10, lines: [[3, 2]] },
  { status: '0', minutes: 31, lines: [[11, 1]] },
  {
    status: '1',
    minutes: 5 * hour,
    lines: [
      [1, 2],
      [2, 1],
    ],
    off: '0.50',
  },
  { status: '1', minutes: day, lines: [[7, 1]], afterSale: 1 },
  {
    status: '3',
    minutes: 3 * day + 9.5 * hour,
    lines: [
      [9, 1],
      [5, 2],
    ],
    off: '12.00',
  },
  { status: '4', minutes: 6 * day, lines: [[10, 1]] },
  { status: '5', minutes: 8 * day, lines: [[12, 1]] },
  {
    status: '4',
    minutes: 12 * day,
    lines: [
      [0, 1],
      [4, 2],
    ],
    off: '10.00',
    isReviewed: true,
  },
  { status: '4', minutes: 14 * day, lines: [[8, 1]], afterSale: 2, isReviewed: true },
  { status: '4', minutes: 17 * day, lines: [[13, 1]], afterSale: 3, isReviewed: true },
  { status: '4', minutes: 20 * day, lines: [[11, 1]], afterSale: 4, isReviewed: true },
  { status: '4', minutes: 24 * day, lines: [[2, 2]], afterSale: 7, isReviewed: true },
  { status: '4', minutes: 31 * day, lines: [[12, 1]], afterSale: 5 },
  { status: '4', minutes: 38 * day, lines: [[5, 1]], afterSale: 6, isReviewed: true },
  { status: '4', minutes: 45 * day, lines: [[6, 1]], afterSale: 8 },
]

export const orders = collection<Order>('shopOrder', () =>
  samples.map(({ status, minutes, lines, off = '0.00', afterSale = null, isReviewed }, index) => {
    const orderItems = lines.map(([goods, buyCount]) => ({
      ...skuLine(sampleSku(goods)),
      id: idOf(`shopOrder/${index}/${goods}`),
      buyCount,
      evaluateStatus: isReviewed ? 1 : null,
    }))
    const goodsFen = orderItems.reduce((sum, { price, buyCount }) => sum + toFen(price) * buyCount, 0)
    return {
      userId: people.lin.id,
      orderStatus: status,
      afterSaleStatus: afterSale,
      orderItems,
      goodsPrice: fenText(goodsFen),
      reducePrice: off,
      totalPrice: fenText(goodsFen - toFen(off)),
      createTime: minutesAgo(minutes),
      payTime: '134'.includes(status) ? minutesAgo(minutes - 1) : null,
      logisticsTime: '34'.includes(status) ? minutesAgo(minutes - 4 * hour) : null,
      consigneeName: people.lin.name,
      consigneeMobile: people.lin.phone,
      consigneeAddress: '广东省/珠海市/香洲区',
      consigneeDetail: '云谷园区 3 号楼 12 层 1206',
      note: null,
      couponIds: [],
      // Samples have taken no stock.
      isReleased: true,
      isRemoved: false,
    }
  }),
)

const afterSaleOf = (order: Order) => Number(order.afterSaleStatus)
/** No request of the buyer is under way, and none was granted. */
const isUndisputed = (order: Order) => [0, 3, 5, 6].includes(afterSaleOf(order))
const isOverdue = (order: Order) => order.orderStatus === '0' && minutesSince(order.createTime) > payMinutes
export const isClaimable = (order: Order) => !!order.payTime && isUndisputed(order)
export const isReviewable = (order: Order) => order.orderStatus === '4' && ![5, 8].includes(afterSaleOf(order))

function release(order: Order) {
  if (order.isReleased) return
  returnStock(order.orderItems)
  returnCoupons(order.couponIds)
  order.isReleased = true
}

/** The orders of a user, after all that time alone does to them. */
export function ordersOf(user: Row) {
  for (const order of orders.rows) {
    if (isOverdue(order)) release(order)
    const isDue = order.orderStatus === '3' && minutesSince(order.logisticsTime) >= receiptMinutes
    if (isDue && isUndisputed(order)) order.orderStatus = '4'
  }
  return orders.where({ userId: user.id, isRemoved: false })
}

export const ownOrder = (user: Row, id: string | undefined) =>
  ordersOf(user).find(order => order.id === id) ?? refuse(50003, '订单不存在或已被删除')

function mustBePayable(order: Order, code: number) {
  if (order.orderStatus !== '0') refuse(code, '订单已支付或已取消')
  if (isOverdue(order)) refuse(code, '订单支付超时，请重新下单')
}

const markPaid = (order: Order) => void Object.assign(order, { orderStatus: '1', payTime: now() })

resource(api, {
  checkOrder: ({ input }) => void checkLines(input.orderItems),
  saveOrder: ({ me, input }) => {
    const { orderItems, consigneeName, consigneeMobile, consigneeAddress, consigneeDetail } = input
    if (!orderItems?.length) refuse(300, '请选择要购买的商品')
    if (!consigneeName || !consigneeMobile || !consigneeAddress) refuse(300, '请填写完整的收货地址')
    checkLines(orderItems)
    const { goodsFen, reduceFen, totalFen, couponIds } = priceOrder(me.id, orderItems, input.counpons ?? [])
    if (toFen(input.totalPrice) !== totalFen) refuse(300, '订单金额已变化，请返回后重新下单')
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
    if (!totalFen) markPaid(order)
    return order
  },
  // The stock has been set aside since the order was saved.
  checkStock: ({ me, input }) => mustBePayable(ownOrder(me, input.id), 300),
  findList: ({ me, input }) => {
    const { orderStatus, id = '' } = input
    const fits = (order: Order) =>
      orderStatus === undefined ? isClaimable(order) : orderStatus === '' || String(orderStatus) === order.orderStatus
    return page(
      ordersOf(me).filter(order => fits(order) && order.id.includes(id.trim())),
      input,
    )
  },
  // An invoice still leads to an order that has left the list.
  findById4App: ({ me, id }) =>
    orders.where({ userId: me.id }).find(order => order.id === id) ?? refuse(300, '订单不存在'),
  cancel: ({ me, id }) => {
    const order = ownOrder(me, id)
    if (order.orderStatus !== '0') refuse(50003, '只能取消待付款的订单')
    order.orderStatus = '5'
    release(order)
  },
  complete: ({ me, id }) => {
    const order = ownOrder(me, id)
    if (order.orderStatus !== '3' || !isUndisputed(order)) refuse(50003, '该订单当前不能确认收货')
    order.orderStatus = '4'
  },
  removeOrder: ({ me, id }) => {
    const order = ownOrder(me, id)
    if (order.orderStatus !== '4' && afterSaleOf(order) !== 8) refuse(50003, '订单尚未完成，不能删除')
    order.isRemoved = true
  },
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

payable(7, ({ recordIdSystem }, payer) => {
  if (!orders.find(recordIdSystem)) return undefined
  const order = ownOrder(payer, recordIdSystem)
  mustBePayable(order, 50003)
  return { fee: toFen(order.totalPrice), settle: () => markPaid(order) }
})

export const orderLabel = ({ consigneeName, orderItems, totalPrice }: Order) =>
  `${consigneeName}：${orderItems.map(({ goodsName }) => goodsName).join('、')} ￥${totalPrice}`

steps('商城订单', orders, orderLabel, {
  发货: {
    when: order => order.orderStatus === '1' && isUndisputed(order),
    run: order => void Object.assign(order, { orderStatus: '3', logisticsTime: now() }),
  },
})
