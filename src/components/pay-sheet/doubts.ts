import { formatTime, getToday, dayText } from '@/common/dates'
import { askUser, userConfirms } from '@/common/modal'
import { fenText } from '@/common/money'
import { usePaymentStore, type PaymentTry } from '@/store'

export type OrderKind =
  'rent' | 'deposit' | 'topUp' | 'booking' | 'mall' | 'activity' | 'voucher' | 'coupon' | 'parking' | 'venue'

export const orderName = (kind: OrderKind, id: string | undefined) => `${kind}:${id ?? ''}`

/** `closed`: it can be paid no more. `unknown`: no record tells. */
export type Standing = 'paid' | 'unpaid' | 'closed' | 'unknown'

export function standingBy<Row>(
  record: Row | null | undefined,
  rule: { paid: (record: Row) => boolean; unpaid: (record: Row) => boolean },
): Standing {
  if (!record) return 'unknown'
  return rule.paid(record) ? 'paid' : rule.unpaid(record) ? 'unpaid' : 'closed'
}

/** "在 14:05 支付过 ￥15.00", with the day unless that was today. */
function wordsOf({ at, fen, isPaid }: PaymentTry) {
  const time = new Date(at)
  const when = formatTime(time, dayText(time) === getToday() ? 'HH:mm' : 'yyyy-MM-dd HH:mm')
  return `在 ${when} ${isPaid ? '已支付' : '支付过'} ￥${fenText(fen)}`
}

/** Whether the user wants to pay once more for what may be paid, or is. */
export async function paysAgain(former: PaymentTry) {
  if (!former.isPaid) {
    return userConfirms({
      title: '是否继续支付',
      content: `您${wordsOf(former)}，结果尚未确认`,
      confirmText: '继续支付',
      cancelText: '暂不支付',
    })
  }
  const answer = await askUser({
    title: '订单已支付',
    content: `您${wordsOf(former)}，正在等待园区确认`,
    confirmText: '不再支付',
    cancelText: '仍要支付',
  })
  return answer === 'cancel'
}

/** The status of an order whose payment its record has not heard of. */
export const paidUnheard = { label: '支付确认中', tone: 'gold' } as const

/** What a list or a detail knows of an order beyond its record, which may hear late of a payment. */
export function useOrderDoubts(kind: OrderKind) {
  const orders = usePaymentStore()
  const tryOf = ({ id }: { id: string }) => orders.tryOf(orderName(kind, id))
  return {
    /** Paid at the provider, whatever the record says: it is not offered for cancelling. */
    hasPaid: (order: { id: string }) => !!tryOf(order)?.isPaid,
    isInDoubt: (order: { id: string }) => !!tryOf(order),
    /** Asked before an order is cancelled whose money may have gone. */
    async mayCancel(order: { id: string }) {
      const former = orders.latestTryOf(orderName(kind, order.id))
      if (!former) return true
      const answer = await askUser({
        title: '是否仍要取消订单',
        content: `您${wordsOf(former)}，${former.isPaid ? '正在等待园区确认' : '结果尚未确认'}。取消后请联系园区退款`,
        confirmText: '暂不取消',
        cancelText: '仍要取消',
      })
      return answer === 'cancel'
    },
  }
}
