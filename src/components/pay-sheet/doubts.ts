import { lightFormat } from 'date-fns'
import { dayText, getToday } from '@/common/dates'
import { askUser, userConfirms } from '@/common/modal'
import { fenText } from '@/common/money'
import { stayingHere } from '@/platform'
import { within } from '@/platform/errors'
import { usePaymentStore, type PaymentTry } from '@/store'
import { hasSaidNo } from '@/util/request'

export type OrderKind =
  'rent' | 'deposit' | 'topUp' | 'booking' | 'mall' | 'activity' | 'voucher' | 'coupon' | 'parking'

export const orderName = (kind: OrderKind, id: string | undefined) => `${kind}:${id ?? ''}`

/** For a record that the user waits for. */
export const longestReading = 5000

/** `closed`: it can be paid no more. What no record tells counts as unpaid, and the user is asked. */
export type Standing = 'paid' | 'unpaid' | 'closed'

export function standingBy<Row>(
  record: Row | null | undefined,
  rule: { paid: (record: Row) => boolean; unpaid: (record: Row) => boolean },
): Standing {
  if (!record || rule.unpaid(record)) return 'unpaid'
  return rule.paid(record) ? 'paid' : 'closed'
}

/** "您在 14:05 支付过 ￥15.00，结果尚未确认", with the day unless that was today. */
function wordsOf({ at, fen, isPaid }: PaymentTry, isHeard = false) {
  const time = new Date(at)
  const when = lightFormat(time, dayText(time) === getToday() ? 'HH:mm' : 'yyyy-MM-dd HH:mm')
  const waiting = isPaid ? '，正在等待园区确认' : '，结果尚未确认'
  return `您在 ${when} ${isPaid ? '已支付' : '支付过'} ￥${fenText(fen)}${isHeard ? '' : waiting}`
}

/** Whether the user wants to pay once more for what may be paid, or is; `isHeard` where its record says so. */
export async function paysAgain(former: PaymentTry, isHeard = false) {
  const content = wordsOf(former, isHeard)
  if (!former.isPaid) {
    return userConfirms({ title: '是否继续支付', content, confirmText: '继续支付', cancelText: '暂不支付' })
  }
  const question = { title: '订单已支付', content, confirmText: '不再支付', cancelText: '仍要支付' }
  return (await askUser(question)) === 'cancel'
}

/** An order that can be paid no more; `former` where its money may have gone. */
export const closedText = (former: PaymentTry | undefined) =>
  former ? `订单已关闭。${wordsOf(former)}，如已扣款请联系园区退款` : '订单已关闭，请重新下单'

/** The status of an order whose payment its record has not heard of. */
export const paidUnheard = { label: '支付确认中', tone: 'gold' } as const

/** Notices of payments come within a day. What is unpaid later may have been refunded and opened again. */
const isRecent = ({ at }: PaymentTry) => at > Date.now() - 24 * 60 * 60_000

/** The orders of a kind that have been at the provider of late, for pages that are about to make another one. */
export const recentOrders = (kind: OrderKind) =>
  usePaymentStore()
    .tries.filter(tried => tried.order.startsWith(orderName(kind, '')) && isRecent(tried))
    .map(({ order, isPaid }) => ({ id: order.slice(orderName(kind, '').length), isPaid }))

/**
 * Asked before another order is made in place of one that may be paid. `standingOf` reads an order of late, and answers
 * nothing where that was for another thing. A user who has gone meanwhile is not asked.
 */
export async function mayOrderAnew(kind: OrderKind, standingOf: (id: string) => Promise<Standing | undefined>) {
  const orders = usePaymentStore()
  const isHere = stayingHere()
  const read = async ({ id, isPaid }: { id: string; isPaid: boolean }) => {
    // A refused one is there no more. One that gives no answer is asked about.
    const own = standingOf(id).catch(reason => (hasSaidNo(reason) ? undefined : Promise.reject(reason)))
    return { id, standing: await within(longestReading, own, isPaid ? undefined : 'unpaid') }
  }
  for (const { id, standing } of await Promise.all(recentOrders(kind).map(read))) {
    const former = orders.latestTryOf(orderName(kind, id))
    const isHeard = standing === 'paid'
    // Whoever was told that it is paid wants another one.
    if (!former || !(standing === 'unpaid' || (isHeard && !former.isPaid))) continue
    if (isHeard) orders.confirm(former)
    return !isHere() || paysAgain({ ...former, isPaid: former.isPaid || isHeard }, isHeard)
  }
  return true
}

/** What a list or a detail knows of an order that its record calls unpaid: the backend may hear late of a payment. */
export function useOrderDoubts<Order extends { id?: string }>(kind: OrderKind, isUnpaid: (order: Order) => boolean) {
  const orders = usePaymentStore()
  const nameOf = ({ id }: Order) => orderName(kind, id)
  const tryOf = (order: Order) => (isUnpaid(order) ? orders.tryOf(nameOf(order)) : undefined)
  return {
    /** Its money may have gone. */
    isInDoubt: (order: Order) => !!tryOf(order),
    /** The provider has confirmed it: it is not offered for cancelling. */
    isHeardLate(order: Order) {
      const tried = tryOf(order)
      return !!tried?.isPaid && isRecent(tried)
    },
    /** Asked before an order is cancelled whose money may have gone. */
    async mayCancel(order: Order) {
      const former = isUnpaid(order) && orders.latestTryOf(nameOf(order))
      if (!former) return true
      const answer = await askUser({
        title: '是否仍要取消订单',
        content: `${wordsOf(former)}。如已扣款，取消后请联系园区退款`,
        confirmText: '暂不取消',
        cancelText: '仍要取消',
      })
      return answer === 'cancel'
    },
  }
}
