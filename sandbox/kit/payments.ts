import type { PayOrderRequest } from '@/api/pay'
import { refuse } from './answers'
import { persons, type Person } from './session'
import { collection } from './store'
import { now } from './time'

export interface Bill {
  /** fen */
  fee: number
  /** what changes once the money is there */
  settle: () => void
}

/** Finds what an order pays for; refuses a stranger's record, and one that needs no payment any more. */
type FindBill = (order: PayOrderRequest, payer: Person) => Bill

interface PayOrder {
  id: string
  payerId: string
  order: PayOrderRequest
  isPaid: boolean
  createTime: string
}

export type PayOutcome = 'paid' | 'cancelled' | 'failed' | 'unknown'

const payOrders = collection<PayOrder>('payOrder')
const finders = new Map<number, FindBill>()

/** Says what the payments of an `orderType` are for. */
export function payable(orderType: number, find: FindBill) {
  finders.set(orderType, find)
}

const findBill = (order: PayOrderRequest, payer: Person) =>
  (finders.get(order.orderType) ?? refuse(50003, `本地后端还不支持这类支付：${order.orderType}`))(order, payer)

/** Makes the order that the phone's payment module takes. */
export function openPayOrder(order: PayOrderRequest, payer: Person) {
  if (Number(order.totalFee) !== findBill(order, payer).fee) refuse(50003, '支付金额与订单不符，请刷新后重试')
  const { id } = payOrders.add({ payerId: payer.id, order, isPaid: false, createTime: now() })
  return { id, totalFee: Number(order.totalFee), body: order.body }
}

/** How the payment ended. An unknown result is the awkward one: the app cannot tell, but the money is there. */
export function endPayment(orderInfo: { id: string } | string, outcome: PayOutcome) {
  const { id } = typeof orderInfo === 'string' ? JSON.parse(orderInfo) as { id: string } : orderInfo
  const payOrder = payOrders.get(id)
  if (outcome === 'cancelled' || outcome === 'failed') return
  if (payOrder.isPaid) refuse(300, '订单已支付')
  findBill(payOrder.order, persons.get(payOrder.payerId)).settle()
  payOrder.isPaid = true
}
