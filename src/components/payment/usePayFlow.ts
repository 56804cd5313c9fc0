import { isCertainlyUnpaid } from '@/common/payment'
import { runStep, usePage, type PaymentProvider } from '@/platform'
import { paymentProviders } from '@/platform/payment'
import { orderKeyOf, usePaymentStore, type OrderKind, type PaymentAttempt } from '@/store'
import { noteStep } from '@/util/lastStep'
import { isUnanswered, refusalCode } from '@/util/request'
import { useUnanswered } from '../submit-form/useUnanswered'
import { paysAgain } from './earlierPayment'
import type { PayFlowOptions } from './payFlowOptions'
import { mayStillHear, type Standing } from './standing'
import { longestWait, usePayAttempts } from './usePayAttempts'
import { usePayChoice, type PayTap } from './usePayChoice'
import { usePayEnds } from './usePayEnds'

interface Charge<Order> {
  kind: OrderKind
  fenOf: (order: Order) => number
  /**
   * Opens the provider. Resolves if the user has paid there, and rejects if the payment failed or its result is
   * unknown. Just before opening the provider, calls `beforeOpening`; if that throws, the provider stays closed, and
   * `charge` rejects with the same error.
   */
  charge: (order: Order, provider: PaymentProvider, beforeOpening: () => void) => Promise<unknown>
}

// Thrown by `beforeOpening`, so that the provider stays closed.
const attemptsChanged = new Error('another browser tab has begun or ended an attempt to pay this order')
const abandoned = new Error('the user has left the page')

/**
 * Runs a payment from the tap to its end. If the user may have paid the order before, its record is read first. If that
 * still says unpaid, the user decides whether to pay again. For orders of the park's backend, call `usePayment`, which
 * uses this flow.
 *
 * The user may also pay the same order in another browser tab. The tabs share only the storage, in which each notes its
 * attempt right before it opens the provider. At that moment, this tab looks for the newest attempt. If that is not the
 * one that was `seen` when the user decided to pay, the provider stays closed, and the payment starts again, so that the
 * user is asked about the attempts that are in doubt by then.
 */
export function usePayFlow<Order, Subject = void>(options: PayFlowOptions<Subject, Order> & Charge<Order>) {
  const page = usePage()
  const payments = usePaymentStore()
  const choice = usePayChoice(start, options)
  const idOf = (subject: Subject) =>
    options.orderId ? options.orderId(subject) : (subject as { id?: string } | undefined)?.id
  const keyOf = (subject: Subject) => orderKeyOf(options.kind, idOf(subject))
  const ends = usePayEnds(options, choice, keyOf)
  const unanswered = useUnanswered(() => '下单', options.check)
  const attempts = usePayAttempts(options, keyOf)

  /**
   * Locks the page, with a loader, while the step runs. If the user has left the page, nothing is locked: the lock
   * would hit the page that is on top by then.
   */
  const waitFor = <Result>(step: () => Promise<Result>, loader = '支付中') =>
    page.isOnTop() ? runStep(step, loader) : step()

  /** Runs at each tap that pays, and again for the same tap if another browser tab was faster; `seen`: see `mayPay`. */
  async function start(tap: PayTap<Subject>, seen?: PaymentAttempt): Promise<unknown> {
    const { subject, provider, bySheet } = tap
    if (options.deviceOnly && !(await paymentProviders()).some(({ id }) => id === provider)) return ends.unsupported()
    const shownFen = options.shownFen(subject)
    if (!(await mayPay(tap, seen)) || ends.tellIfLeft(tap)) return
    const newest = payments.readNewestOf(keyOf(subject))
    const order = await makeOrder(tap)
    if (order === undefined || ends.tellIfLeft(tap)) return
    // The price has changed, so charge nothing. The page's callback `order` or `standing` has already put the new price
    // on the page, and the next tap pays that.
    if (options.fenOf(order) !== shownFen) return ends.priceChanged(tap)
    if (bySheet) choice.close()
    await openProvider(order, tap, newest)
  }

  /**
   * If the user may have paid this order already, asks whether to pay again. False: do not pay. `seen`: an attempt of
   * which the user knew when they last agreed to pay; it may have turned out to be paid since.
   */
  async function mayPay(tap: PayTap<Subject>, seen?: PaymentAttempt): Promise<boolean> {
    const { subject } = tap
    const before = payments.readNewestOf(keyOf(subject))
    const earlier = payments.readAttemptOf(keyOf(subject)) ?? (seen && payments.paidSince(seen))
    if (!earlier) return true
    const standing = await waitFor(() => attempts.readStanding(subject))
    if ((await endIfOver(standing, tap)) || ends.tellIfLeft(tap)) return false
    if (!(await paysAgain(earlier, standing))) {
      choice.close()
      return false
    }
    // Ask again if another tab has begun to pay while the question was open. If it has also paid, the user knows of a
    // payment already: `paysAgain` has asked about it.
    const newest = payments.readNewestOf(keyOf(subject))
    return newest && !newest.isPaid && newest.at > (before?.at ?? 0) ? mayPay(tap, newest) : true
  }

  /** Returns the order to pay. Undefined if there is none, for instance after a refusal: the user then knows why. */
  async function makeOrder(tap: PayTap<Subject>) {
    const { subject, provider } = tap
    // If an earlier request for a new order got no answer, ask before `order` runs again: it might create a second
    // order. Top-ups and coupons, whose `standing` is null, need no question: their `order` creates no second one.
    const isNew = !!options.standing && !idOf(subject)
    if (isNew && !(await unanswered.mayRepeat())) return void choice.close()
    try {
      const order = await waitFor(async () => options.order(subject, provider))
      if (order !== undefined) unanswered.forget()
      if (isNew) noteStep()
      return order
    } catch (error) {
      // Failed requests reject with plain objects: an `Error` is a mistake in the program.
      if (error instanceof Error) throw error
      if (isNew && isUnanswered(error)) {
        choice.close()
        return void (await unanswered.tell(page.isOnTop()))
      }
      // The backend may refuse the order because it was paid or closed on another device. Read the order's record to
      // find out.
      const standing =
        refusalCode(error) !== undefined && idOf(subject)
          ? await waitFor(() => attempts.readStanding(subject))
          : 'unpaid'
      if (!(await endIfOver(standing, tap))) await ends.refused(error, tap, isNew)
      return undefined
    }
  }

  /**
   * Opens the provider, and goes on from its answer. `seen`: the newest attempt to pay this order at the time when the
   * user decided to pay.
   */
  async function openProvider(order: Order, tap: PayTap<Subject>, seen?: PaymentAttempt) {
    const { subject, provider } = tap
    const orderKey = keyOf(subject)
    let attempt: PaymentAttempt | undefined
    function beforeOpening() {
      const newest = payments.readNewestOf(orderKey)
      // Check this before `isOnTop`: `abandoned` tells a user who has left that nothing was paid, which would be wrong
      // if another tab has paid.
      if (newest?.at !== seen?.at || newest?.isPaid !== seen?.isPaid) throw attemptsChanged
      if (!page.isOnTop()) throw abandoned
      attempt = attempts.begin(orderKey, options.fenOf(order), subject)
    }
    const [isPaid, failure] = await waitFor(() => options.charge(order, provider, beforeOpening)).then(
      () => [true] as const,
      (reason: unknown) => [false, reason] as const,
    )
    if (options.forgetsChoice) choice.provider = undefined
    if (isPaid) {
      if (attempt) attempts.startConfirming(attempt, subject)
      return ends.paid(subject)
    }
    if (failure === attemptsChanged) return start(tap, seen)
    if (failure === abandoned) return void ends.tellIfLeft(tap)
    if (attempt && !isCertainlyUnpaid(failure)) return lookUp(attempt, failure, tap)
    // Drop the attempt before the user is told: otherwise `isTriedAgain` would take it for a second try.
    if (attempt) attempts.drop(attempt)
    // Read the record even after a failure: an earlier attempt or another device may have paid the order.
    if (await endIfOver(await waitFor(() => attempts.readStanding(subject)), tap)) return
    if (options.shownFen(subject) !== options.fenOf(order)) return ends.priceChanged(tap)
    return ends.failed(failure, tap)
  }

  /** After a failure that leaves open whether money was taken: waits for the record or the provider to say "paid". */
  async function lookUp(attempt: PaymentAttempt, failure: unknown, tap: PayTap<Subject>) {
    const { subject, provider } = tap
    const late = attempts.lateSuccess(attempt, failure, subject)
    const standing = await waitFor(
      () => Promise.race([attempts.readStanding(subject, longestWait), late]),
      '正在确认支付结果',
    )
    if (standing !== 'paid') void late.then(() => ends.paidLate(attempt, subject))
    if (!(await endIfOver(standing, tap))) await ends.unknown(provider)
  }

  /** If the order is paid, closed or refunded, tells the user and returns true: nothing is left to pay. */
  async function endIfOver(standing: Standing, tap: PayTap<Subject>) {
    if (mayStillHear(standing)) return false
    if (standing === 'paid') await ends.paid(tap.subject)
    else await ends.closed(tap, standing === 'refunded', payments.readAttemptOf(keyOf(tap.subject)))
    return true
  }

  return choice
}
