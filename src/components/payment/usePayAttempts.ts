import { isCertainlyUnpaid } from '@/common/payment'
import { PaymentError } from '@/platform/payment'
import { usePaymentStore, type PaymentAttempt } from '@/store'
import { noteStep } from '@/util/lastStep'
import type { PayFlowOptions } from './payFlowOptions'
import { readPatiently, type Standing } from './standing'

/**
 * The longest time, in milliseconds, for which an order's record is read again and again after a payment, until it says
 * paid, refunded or closed.
 */
export const longestWait = 15_000

/**
 * Takes an attempt to pay through its states, and notes each in the payment store:
 *
 * - begun: the provider is about to open. From then on, the user may have paid.
 * - dropped: the provider has certainly charged nothing, and the attempt is removed.
 * - paid: the provider says "paid". It may do so late, when the app has stopped waiting for its answer.
 * - heard: the order's record says paid or refunded. This ends the attempt, whether the provider has answered or not.
 */
export function usePayAttempts<Subject>(
  options: Pick<PayFlowOptions<Subject, never>, 'paysFor' | 'repeats' | 'standing'>,
  keyOf: (subject: Subject) => string,
) {
  const payments = usePaymentStore()

  /**
   * Notes that the provider says "paid", and reads the order's record in the background: the payment is settled only
   * once the record says so, too.
   */
  function startConfirming(attempt: PaymentAttempt, subject: Subject) {
    noteStep()
    // End the attempt of a top-up here: no record will confirm the payment, and the next top-up needs no question.
    if (options.repeats) return payments.hear([attempt.order])
    payments.markPaid(attempt)
    void readStanding(subject, longestWait, attempt.order)
  }

  /**
   * Resolves if the provider says "paid" after `charge` has stopped waiting for its answer. If no such answer comes, or
   * if the order's record said "paid" first, the promise never settles.
   */
  function lateSuccess(attempt: PaymentAttempt, failure: unknown, subject: Subject) {
    return new Promise<'paid'>(resolve => {
      const take = () => {
        if (!payments.readAttemptOf(attempt.order)) return
        startConfirming(attempt, subject)
        resolve('paid')
      }
      const drop = (late: unknown) => isCertainlyUnpaid(late) && payments.drop(attempt)
      if (failure instanceof PaymentError) void failure.late?.then(take, drop)
    })
  }

  /**
   * Reads the standing of the order with this key; if it is paid or refunded, the order's attempts are heard. If the page
   * shows another order by now, say the parking fee of another car, the result is `unpaid`: the page can read only the
   * record of the order that it shows.
   */
  async function readStanding(subject: Subject, patience = 0, orderKey = keyOf(subject)): Promise<Standing> {
    const read = async () => (keyOf(subject) === orderKey ? options.standing!(subject) : 'unpaid')
    return options.standing ? readPatiently(orderKey, read, patience) : 'unpaid'
  }

  return {
    begin: (orderKey: string, fen: number, subject: Subject) =>
      payments.begin(orderKey, fen, options.paysFor?.(subject)),
    drop: payments.drop,
    startConfirming,
    lateSuccess,
    readStanding,
  }
}
