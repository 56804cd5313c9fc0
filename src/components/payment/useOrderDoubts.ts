import { computed, toRaw, watch } from 'vue'
import type { CodeLabel } from '@/common/codeTable'
import { useNow } from '@/common/now'
import { onPageReturn } from '@/platform'
import { orderName, usePaymentStore, type OrderKind } from '@/store'
import { sequenceOf } from '@/util/sequence'
import { confirming, lostText, mayCancelPaid } from './earlierPayment'
import { hasHeard, mayStillHear, type Standing } from './standing'

/** A list or a record, as the page holds it. */
export type Shown<Order> =
  | { readonly rows: readonly Order[]; refresh: () => unknown }
  | { readonly value: Order | null | undefined; reload?: () => unknown }

/**
 * For every page that shows orders. An order that the page has loaded as paid is heard of, which ends its attempts.
 * Where a list or record is older than that and still says unpaid, it is loaded again, and says 支付确认中 until then.
 */
export function useOrderDoubts<Order extends { id?: string }>(
  kind: OrderKind,
  standingOf: (order: Order) => Standing,
  shown: Shown<Order>,
  idOf: (order: Order) => string | undefined = ({ id }) => id,
) {
  const payments = usePaymentStore()
  const nameOf = (order: Order) => orderName(kind, idOf(order))
  const attemptOf = (order: Order) => payments.attemptOf(nameOf(order))
  const all = () => ('rows' in shown ? shown.rows : shown.value ? [shown.value] : [])

  // Only orders that were just loaded: a row that has long read "paid" may be older than a new payment of its order.
  watch(
    () => all().filter(order => hasHeard(standingOf(order))),
    (paid, before = []) => payments.hear(paid.filter(order => !before.includes(order)).map(nameOf)),
    { immediate: true },
  )

  const isOutdated = (order: Order) =>
    mayStillHear(standingOf(order)) && payments.wasHeardSince(nameOf(order), sequenceOf(toRaw(order)))
  const outdated = computed(() => all().filter(isOutdated).map(nameOf).join())
  const reload = () => outdated.value && ('rows' in shown ? shown.refresh() : shown.reload?.())
  watch(outdated, reload)
  // Try again when the user returns to the page: the first reload may have failed.
  onPageReturn(reload)

  const now = useNow()
  const isConfirming = (order: Order) =>
    isOutdated(order) || (mayStillHear(standingOf(order)) && !!attemptOf(order)?.isPaid)

  return {
    /** The user may have paid this order, though its record on the page does not say so. */
    isInDoubt: (order: Order) => isOutdated(order) || !!attemptOf(order),
    /** The order is paid, though it is shown as unpaid: do not offer to cancel it. */
    isConfirming,
    /** What to show in place of the `recorded` state. */
    stateOf: (order: Order, recorded: CodeLabel) => (isConfirming(order) ? { ...recorded, ...confirming } : recorded),
    /** The same for the state's word alone, and for the button that pays. */
    labelOf: (order: Order, recorded: string) => (isConfirming(order) ? confirming.label : recorded),
    /** For `<lost-payment>`: whom to ask about the money, once waiting is of no use. */
    lostMoney: (order: Order) => lostText(attemptOf(order), standingOf(order), now.value.getTime()),
    /** Asks before an order is cancelled that the user may have paid. */
    async mayCancel(order: Order) {
      const attempt = payments.readAttemptOf(nameOf(order))
      return !attempt || mayCancelPaid(attempt)
    },
  }
}
