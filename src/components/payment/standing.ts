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
 * Works out the standing from an order's record: the first of paid, refunded, closed and overdue whose rule holds. Any
 * other state counts as `unpaid`, since backends may have new ones.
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
 * Waits for `request`, which reads the order's record. Returns undefined, and not `unpaid`, if it fails or takes too
 * long. If the record says "paid" or "refunded", the payment store is told, even if the answer is too late for the
 * caller.
 */
function readInTime(order: string, request: Promise<Standing>) {
  const payments = usePaymentStore()
  const reading = request.then(standing => {
    if (hasHeard(standing)) payments.hear([order])
    return standing
  })
  return within<Standing | undefined>(longestReading, reading, undefined)
}

/** Milliseconds between two readings of an order's record. */
const pauseBetween = 3000

/**
 * Reads the order's record every few seconds until it says paid, refunded or closed, or until `patience` (ms) is over.
 */
export async function readPatiently(order: string, read: () => Promise<Standing>, patience: number) {
  const end = Date.now() + patience - pauseBetween
  let final: Standing | undefined
  async function ask() {
    const standing = await read()
    if (!mayStillHear(standing)) final = standing
    return standing
  }
  for (;;) {
    const latest = await readInTime(order, ask())
    // A reading that was too slow for `readInTime` may still have set `final` afterwards. It counts more than `latest`:
    // once a parking fee is paid, the next reading is about another fee, which is unpaid. If neither has a value,
    // `unpaid` does no harm: an attempt in doubt stays in doubt, so the app asks before the user pays again.
    const standing = final ?? latest ?? 'unpaid'
    if (!mayStillHear(standing) || Date.now() > end) return standing
    await pause(pauseBetween)
  }
}

/**
 * Returns the attempts to pay orders of this kind that are in doubt, each with its `standing`: what the order's record
 * says now, or undefined if it could not be read in time. With `things` (see `PaymentAttempt.paysFor`), returns only
 * the attempts that pay for one of them.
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
