import { fenText } from '@/common/money'
import { refuse } from './answers'
import { persons, type Person } from './session'
import { steps } from './steps'
import { collection } from './store'
import { choice } from './switches'
import { now } from './time'

export interface Bill {
  /** The amount in fen. */
  fee: number
  /**
   * Records the payment, for instance by marking the order as paid. Called when the provider's notice of the payment
   * arrives. `id` is the payment's number.
   */
  settle: (payment: { id: string; provider?: string }) => void
}

/** The fields of a payment request that say what is paid for, how much, and through which provider. */
interface PaidThing {
  /** The amount in fen. */
  totalFee: number | string
  body?: string
  /**
   * The kind of thing that is paid for: the number in the app's request, or a name such as "parking" if the request has
   * no such number.
   */
  orderType: number | string
  recordIdSystem?: string
  enterpriseId?: string
  provider?: string
}

/**
 * Returns the bill for a payment request, or undefined if the record that is to be paid does not exist. Refuses what
 * this payer may not pay, and what no longer needs a payment.
 */
type FindBill = (order: PaidThing, payer: Person) => Bill | undefined

interface PayOrder {
  id: string
  payerId: string
  order: PaidThing
  /** The payer has been charged. */
  isPaid: boolean
  /** The provider's notice has arrived, so the park knows of the payment. The office page can hold the notice back. */
  isNoticed: boolean
  createTime: string
}

/**
 * How a played payment ends. Only `paid`, `unknown` and `silence` charge money. The app is told "result unknown" for
 * both `unknown` and `unknown-unpaid`, and gets no answer with `silence`.
 */
export type PayOutcome = 'paid' | 'cancelled' | 'failed' | 'unknown' | 'unknown-unpaid' | 'silence'

const payOrders = collection<PayOrder>('payOrder')
interface Payable {
  orderType: PaidThing['orderType']
  find: FindBill
  /**
   * Closes the order or booking that the payment is for, as if its time to pay were over. The office page offers this
   * while the notice of the payment is held back.
   */
  close?: (id: string) => void
}
const finders: Payable[] = []

/**
 * Call this once for each `orderType` that users can pay for. `find` then returns the bill for every payment of that
 * type.
 */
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

/** Creates a payment order, which the app then hands to the phone's payment module. */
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

/** Ends a payment with this outcome. `PayOutcome` says which outcomes charge money. */
export function endPayment(orderInfo: { id: string } | string, outcome: PayOutcome) {
  const { id } = typeof orderInfo === 'string' ? (JSON.parse(orderInfo) as { id: string }) : orderInfo
  const payOrder = payOrders.get(id)
  if (['cancelled', 'failed', 'unknown-unpaid'].includes(outcome)) return
  if (payOrder.isPaid) refuse('订单已支付')
  // Charge the payer even if another payment has settled the same record by now: real providers do so, too.
  payOrder.isPaid = true
  if (notice() === 'prompt') deliverNotice(payOrder)
}

/** All payments that have charged somebody, newest first. */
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
