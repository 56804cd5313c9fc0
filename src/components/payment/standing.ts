import { pause } from '@/platform'
import { within } from '@/platform/errors'
import { orderIdOf, usePaymentStore, type OrderKind, type PaymentAttempt } from '@/store'

/** How long a single reading of a record may take while the user waits, in milliseconds. */
export const longestReading = 5000

/**
 * What an order's record says about its payment. `closed`: the order can no longer be paid. `overdue`: the time to pay
 * is over, though the record still says unpaid. `unpaid`: not paid yet, or there is no record that could tell.
 */
export type Standing = 'paid' | 'refunded' | 'closed' | 'overdue' | 'unpaid'

export const hasHeard = (standing: Standing) => standing === 'paid' || standing === 'refunded'
/** Whether the record may still change to "paid": the provider's notice can reach the park late. */
export const mayStillHear = (standing: Standing) => standing === 'unpaid' || standing === 'overdue'

/**
 * Works out the standing from an order's record: the first of paid, refunded, closed and overdue whose rule holds. If
 * none holds, the order counts as `unpaid`.
 */
export function standingBy<Row>(
  record: Row | null | undefined,
  rules: { [Named in Exclude<Standing, 'unpaid'>]?: (record: Row) => boolean },
): Standing {
  const named = (['paid', 'refunded', 'closed', 'overdue'] as const).find(
    standing => record && rules[standing]?.(record),
  )
  return named ?? 'unpaid'
}

/**
 * Returns the standing that `request` reads from the order's record, or undefined if that fails or takes too long. Even
 * a late "paid" or "refunded" is passed on to the payment store.
 */
function readInTime(orderKey: string, request: Promise<Standing>) {
  const payments = usePaymentStore()
  const reading = request.then(standing => {
    if (hasHeard(standing)) payments.hear([orderKey])
    return standing
  })
  return within<Standing | undefined>(longestReading, reading, undefined)
}

/** Milliseconds between two readings of an order's record. */
const pauseBetween = 3000

/**
 * Reads the order's record every few seconds until it says paid, refunded or closed, or until `patience` (ms) is over.
 */
export async function readPatiently(orderKey: string, read: () => Promise<Standing>, patience: number) {
  const end = Date.now() + patience - pauseBetween
  let final: Standing | undefined
  async function readOnce() {
    const standing = await read()
    if (!mayStillHear(standing)) final = standing
    return standing
  }
  for (;;) {
    const latest = await readInTime(orderKey, readOnce())
    // Prefer `final`, which may come from an earlier reading that took too long: once a parking fee is paid, the latest
    // reading may already be about the next fee.
    const standing = final ?? latest ?? 'unpaid'
    if (!mayStillHear(standing) || Date.now() > end) return standing
    await pause(pauseBetween)
  }
}

/**
 * Returns this user's attempts in doubt for orders of this kind; with `things`, such as the ids of goods, only those
 * that pay for one of them. `standing` is what the order's record says now, or undefined if it could not be read in
 * time.
 */
export function readAttempts(
  kind: OrderKind,
  things: string[] | undefined,
  standingOf: (id: string) => Promise<Standing>,
) {
  async function read(attempt: PaymentAttempt) {
    const id = orderIdOf(attempt)
    return { id, attempt, standing: await readInTime(attempt.order, standingOf(id)) }
  }
  return Promise.all(usePaymentStore().attemptsFor(kind, things).map(read))
}
