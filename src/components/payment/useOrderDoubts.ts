import { computed, toRaw, watch } from 'vue'
import type { CodeLabel } from '@/common/codeTable'
import { useNow } from '@/common/now'
import { onPageReturn } from '@/platform'
import { orderKeyOf, usePaymentStore, type OrderKind } from '@/store'
import { oldestSequence, sequenceOf } from '@/util/sequence'
import { confirming, lostText, mayCancelPaid } from './earlierPayment'
import { hasHeard, mayStillHear, type Standing } from './standing'

/**
 * The orders that the page shows: a list of `usePagedList`, a record of `useRecord`, or a ref, which has no `reload`.
 */
export type Shown<Order> =
  | { readonly rows: readonly Order[]; refresh: () => unknown; readonly state?: { readonly sequence: number } }
  | { readonly value: Order | null | undefined; reload?: () => unknown }

/**
 * For pages that show orders. If an order is known to be paid, but its record still says unpaid, `stateOf` and
 * `labelOf` return 支付确认中. Once the park has confirmed the payment, the page's list or record loads again.
 */
export function useOrderDoubts<Order extends { id?: string }>(
  kind: OrderKind,
  standingOf: (order: Order) => Standing,
  shown: Shown<Order>,
  idOf: (order: Order) => string | undefined = ({ id }) => id,
) {
  const payments = usePaymentStore()
  const keyOf = (order: Order) => orderKeyOf(kind, idOf(order))
  const attemptOf = (order: Order) => payments.attemptOf(keyOf(order))
  const all = () => ('rows' in shown ? shown.rows : shown.value ? [shown.value] : [])

  /**
   * The sequence number of the list's last load. A row that came again unchanged may keep an older one, though it is as
   * new as the list.
   */
  const listSequence = () => ('rows' in shown && shown.state?.sequence) || oldestSequence

  // Tell the payment store only about rows that have just loaded. If an order is due again, its old row still says
  // "paid", and would end the new attempt to pay it.
  watch(
    () => ({ paid: all().filter(order => hasHeard(standingOf(order))), sequence: listSequence() }),
    ({ paid, sequence }, before) => {
      const isKnown = (order: Order) => sequence === before?.sequence && before.paid.includes(order)
      payments.hear(paid.filter(order => !isKnown(order)).map(keyOf))
    },
    { immediate: true },
  )

  /** The order's row still says unpaid, but since it was requested, the app has heard that the order is paid. */
  const wasHeardSinceLoad = (order: Order) =>
    mayStillHear(standingOf(order)) &&
    payments.wasHeardSince(keyOf(order), Math.max(listSequence(), sequenceOf(toRaw(order))))
  const toReload = computed(() => all().filter(wasHeardSinceLoad).map(keyOf).join())
  const reload = () => toReload.value && ('rows' in shown ? shown.refresh() : shown.reload?.())
  watch(toReload, reload)
  // Try again when the user returns to the page: the first reload may have failed.
  onPageReturn(reload)

  const now = useNow()
  const isConfirming = (order: Order) =>
    wasHeardSinceLoad(order) || (mayStillHear(standingOf(order)) && !!attemptOf(order)?.isPaid)

  return {
    /** The user may have paid this order, though its record on the page does not say so. */
    isInDoubt: (order: Order) => wasHeardSinceLoad(order) || !!attemptOf(order),
    /** The order is paid, though its record on the page still says unpaid: do not offer to cancel it. */
    isConfirming,
    /** The state to show: 支付确认中 while the payment is being confirmed, otherwise the `recorded` one. */
    stateOf: (order: Order, recorded: CodeLabel) => (isConfirming(order) ? { ...recorded, ...confirming } : recorded),
    /**
     * The name of an order's state, or the text of the button that pays it: 支付确认中 while the payment is being confirmed,
     * otherwise `recorded`.
     */
    labelOf: (order: Order, recorded: string) => (isConfirming(order) ? confirming.label : recorded),
    /**
     * The text for `<lost-payment>`, which says whom to ask about a payment that the park has not confirmed. Undefined
     * if there is no such payment, or if waiting may still help.
     */
    lostMoney: (order: Order) => lostText(attemptOf(order), standingOf(order), now.value.getTime()),
    /**
     * Call this function before an order is cancelled. A user who may already have paid for the order is asked whether
     * they still want to cancel it. False: do not cancel.
     */
    async mayCancel(order: Order) {
      const attempt = payments.readAttemptOf(keyOf(order))
      return !attempt || mayCancelPaid(attempt)
    },
  }
}
