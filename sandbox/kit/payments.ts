import { fenText } from '@/common/money'
import { refuse } from './answers'
import { persons, type Person } from './session'
import { steps } from './steps'
import { collection } from './store'
import { choice } from './switches'
import { now } from './time'

export interface Bill {
  /** Fen. */
  fee: number
  /** What changes once the money is there; `id` is the number of the payment. */
  settle: (payment: { id: string; provider?: string }) => void
}

/** The fields of a payment request that tell what it is for. */
interface PaidThing {
  /** Fen. */
  totalFee: number | string
  body?: string
  /** A number as in the app's requests, or a name for payments of other services. */
  orderType: number | string
  recordIdSystem?: string
  enterpriseId?: string
  provider?: string
}

/**
 * Finds what an order pays for, undefined when it is nothing of this feature. Refuses a stranger's record, and one
 * that needs no payment any more.
 */
type FindBill = (order: PaidThing, payer: Person) => Bill | undefined

interface PayOrder {
  id: string
  payerId: string
  order: PaidThing
  /** The money has gone. */
  isPaid: boolean
  /** The provider's notice has arrived, so the backend knows of the payment. The office page can hold it back. */
  isNoticed: boolean
  createTime: string
}

/**
 * `unknown` and `unknown-unpaid` look alike to the app, but only the first has charged money. `silence`: money is
 * charged, and the app gets no answer.
 */
export type PayOutcome = 'paid' | 'cancelled' | 'failed' | 'unknown' | 'unknown-unpaid' | 'silence'

const payOrders = collection<PayOrder>('payOrder')
interface Payable {
  orderType: PaidThing['orderType']
  find: FindBill
  /** Ends an order whose time to pay is over. */
  close?: (id: string) => void
}
const finders: Payable[] = []

/** Says what the payments of an `orderType` are for; several features may share one. */
export function payable(orderType: Payable['orderType'], find: FindBill, close?: Payable['close']) {
  finders.push({ orderType, find, close })
}

function findBill(order: PaidThing, payer: Person): Bill {
  for (const { orderType, find } of finders) {
    const bill = orderType === order.orderType ? find(order, payer) : undefined
    if (bill) return bill
  }
  return refuse('没有找到要支付的订单')
}

/** Makes the order that the phone's payment module takes. */
export function openPayOrder(order: PaidThing, payer: Person) {
  const fee = Number(order.totalFee)
  // Check the amount by itself, too: a top-up has no record whose price the next line could compare it with.
  if (!Number.isSafeInteger(fee) || fee <= 0) refuse('支付金额有误')
  if (fee !== findBill(order, payer).fee) refuse('支付金额与订单不符，请刷新后重试')
  const { id } = payOrders.add({ payerId: payer.id, order, isPaid: false, isNoticed: false, createTime: now() })
  return { id, totalFee: fee, body: order.body }
}

const notice = choice('paymentNotice', '支付通知', { prompt: '立即送达', late: '稍后送达' })

function deliverNotice(payment: PayOrder) {
  const { id, order, payerId } = payment
  findBill(order, persons.get(payerId)).settle({ id, provider: order.provider })
  payment.isNoticed = true
}

/** Ends a payment with this outcome. Only some outcomes charge money. */
export function endPayment(orderInfo: { id: string } | string, outcome: PayOutcome) {
  const { id } = typeof orderInfo === 'string' ? (JSON.parse(orderInfo) as { id: string }) : orderInfo
  const payOrder = payOrders.get(id)
  if (['cancelled', 'failed', 'unknown-unpaid'].includes(outcome)) return
  if (payOrder.isPaid) refuse('订单已支付')
  // Charge the order even if its record reads as paid by now, as real providers do.
  payOrder.isPaid = true
  if (notice() === 'prompt') deliverNotice(payOrder)
}

/** What has been charged, newest first. */
export const charges = () =>
  payOrders.where({ isPaid: true }).map(({ order: { orderType, recordIdSystem, totalFee } }) => ({
    orderType,
    recordIdSystem,
    fee: Number(totalFee),
  }))

const isHeldBack = ({ isPaid, isNoticed }: PayOrder) => isPaid && !isNoticed
const closerOf = ({ order }: PayOrder) => finders.find(({ orderType }) => orderType === order.orderType)?.close

steps('支付通知', payOrders, ({ order }) => `${order.body ?? ''}：${fenText(Number(order.totalFee))} 元`, {
  送达: { when: isHeldBack, run: deliverNotice },
  超时关闭订单: {
    when: payment => isHeldBack(payment) && !!closerOf(payment),
    run: payment => closerOf(payment)?.(payment.order.recordIdSystem ?? ''),
  },
})
