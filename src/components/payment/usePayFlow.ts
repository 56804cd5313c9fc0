import { askUser, tellUser } from '@/common/modal'
import { isCertainlyUnpaid, noPayOrder, paymentFailureText } from '@/common/payment'
import { leftPage } from '@/common/texts'
import { runStep, toast, usePage, type PaymentProvider } from '@/platform'
import { PaymentError, paymentProviders, unknownResult } from '@/platform/payment'
import { usePaymentStore, type PaymentTry } from '@/store'
import { isUnanswered, refusalCode, refusalMsg, refusalText } from '@/util/request'
import { useUnheard } from '../submit-form/useUnheard'
import {
  closedText,
  isOpen,
  latePaidText,
  orderName,
  paysAgain,
  refundedText,
  readPatiently,
  type OrderKind,
  type Standing,
} from './doubts'
import type { PayFlowOptions } from './payFlowOptions'
import { usePayChoice } from './usePayChoice'

interface Charge<Order> {
  /** Tells the orders of one kind from those of another. */
  kind: OrderKind
  fenOf: (order: Order) => number
  /** Asks `mayOpen` just before it opens the provider, and rejects where that says no. */
  charge: (order: Order, provider: PaymentProvider, mayOpen: () => boolean) => Promise<unknown>
}

export const changedPrice = '金额有变化，请确认后再支付'

/** After an end that tells nothing, the record is read for so long until it has heard of the payment. */
const longestWait = 15_000

/**
 * A payment from the choice of the provider to its end, with any way to `charge`; the park's own is `usePayment`.
 *
 * It belongs to its order: one that has been at the provider is read before it is paid again, on any page, and where no
 * record tells that it is paid, the user decides.
 */
export function usePayFlow<Order, Subject = void>(options: PayFlowOptions<Subject, Order> & Charge<Order>) {
  const page = usePage()
  const orders = usePaymentStore()
  const choice = usePayChoice(attempt, options)
  const unheard = useUnheard(() => '下单', options.check)

  const idOf = (subject: Subject) =>
    options.orderId ? options.orderId(subject) : (subject as { id?: string } | undefined)?.id
  const nameOf = (subject: Subject) => orderName(options.kind, idOf(subject))
  /** Holds the page, unless the user has left it. */
  const waitFor = <Result>(step: () => Promise<Result>, loader = '支付中') =>
    page.isOnTop() ? runStep(step, loader) : step()
  const tell = (content: string) => (page.isOnTop() ? tellUser({ content }) : toast(content))

  /** Whether the user has gone, who then reads that nothing was paid. */
  function hasLeft() {
    if (!page.isOnTop()) toast(options.waiting ?? leftPage)
    return !page.isOnTop()
  }

  /** What the record says; with `patience`, once it has heard of the payment. It tells nothing of another `order`. */
  async function read(subject: Subject, patience = 0, order = nameOf(subject)): Promise<Standing> {
    const ask = async () => (nameOf(subject) === order ? options.standing!(subject) : 'unpaid')
    return options.standing ? readPatiently(order, ask, patience) : 'unpaid'
  }

  async function finish(subject: Subject) {
    choice.close()
    const thank = (text: string) => toast(text, { icon: 'success' })
    if (!page.isOnTop()) thank('支付成功')
    else if (options.success) thank(options.success)
    await options.paid?.(subject)
    if (!options.end || !(await page.whenOnTop())) return
    const isShown = await options.end(subject)
    // The user has gone before the next page came.
    if (isShown === false && !page.isOnTop()) thank('支付成功')
  }

  /** Whether the record ends the matter: the order is paid, or can be paid no more. */
  async function isOver(standing: Standing, subject: Subject) {
    if (isOpen(standing)) return false
    if (standing === 'paid') {
      await finish(subject)
      return true
    }
    choice.close()
    await tell(standing === 'refunded' ? refundedText : closedText(orders.latestTryOf(nameOf(subject))))
    await options.closed?.(subject)
    return true
  }

  /** An order that has been at the provider is read, and the user asked: anew if it was paid since they were `asked`. */
  async function mayCharge(subject: Subject, asked?: PaymentTry) {
    const former = orders.latestTryOf(nameOf(subject)) ?? (asked && orders.paidSince(asked))
    if (!former) return true
    const standing = await waitFor(() => read(subject))
    if (await isOver(standing, subject)) return false
    if (hasLeft()) return false
    const isMeant = await paysAgain(former, standing)
    if (!isMeant) choice.close()
    return isMeant
  }

  async function prepare(subject: Subject, provider: PaymentProvider) {
    // One that is known is read before it is paid again.
    const isNew = !!options.standing && !idOf(subject)
    if (isNew && !(await unheard.mayRepeat())) return void choice.close()
    try {
      const order = await waitFor(async () => options.order(subject, provider))
      if (order !== undefined) unheard.forget()
      return order
    } catch (error) {
      if (error instanceof Error) throw error
      if (isNew && isUnanswered(error)) {
        choice.close()
        return void (await unheard.tell(page.isOnTop()))
      }
      // It may have been paid or closed elsewhere.
      const standing = refusalCode(error) !== undefined && idOf(subject) ? await waitFor(() => read(subject)) : 'unpaid'
      if (await isOver(standing, subject)) return undefined
      const text = refusalText(error)
      if (!options.refused || !page.isOnTop()) return void toast(text)
      choice.close()
      await options.refused(
        refusalMsg(error) || text || (isUnanswered(error) ? '未收到答复，请稍后重试' : '请求错误'),
        error,
      )
      return undefined
    }
  }

  async function tellFailure(failure: unknown, bySheet: boolean) {
    if (!page.isOnTop()) return toast(paymentFailureText(failure))
    const { failure: manner = 'question' } = options
    const reason = { content: paymentFailureText(failure) }
    // To ask whether to go on would hide that this device cannot pay at all.
    const isUnavailable = failure instanceof PaymentError && failure.kind === 'unavailable'
    if (manner === 'question') {
      if (isUnavailable) return tellUser(reason)
      const answer = await askUser({
        title: '支付失败',
        content: '是否继续支付',
        confirmText: '继续支付',
        cancelText: '稍后支付',
      })
      if (answer === 'confirm' && bySheet) choice.isOpen = true
      if (answer !== 'cancel') return
    } else if (manner === 'notice') {
      await tellUser({ title: '支付失败', confirmText: '确认', ...(isUnavailable && reason) })
    } else if (failure === noPayOrder) {
      await tellUser({ title: '支付失败', content: noPayOrder })
    } else if (typeof failure !== 'string') {
      await tellUser(reason)
    }
    await options.unpaid?.()
  }

  /** The money has gone. The record may hear of it some seconds later, and only that ends the note. */
  function confirm(started: PaymentTry, subject: Subject) {
    if (options.repeats) return orders.hear([started.order])
    orders.confirm(started)
    void read(subject, longestWait, started.order)
  }

  /** Settles if the provider says "paid" although nobody waits for it any longer, and the record has not been faster. */
  const paidLate = (started: PaymentTry, failure: unknown, subject: Subject) =>
    new Promise<'paid'>(resolve => {
      const take = () => {
        if (!orders.latestTryOf(started.order)) return
        confirm(started, subject)
        resolve('paid')
      }
      const drop = (late: unknown) => isCertainlyUnpaid(late) && orders.drop(started)
      if (failure instanceof PaymentError) void failure.late?.then(take, drop)
    })

  async function pay(order: Order, subject: Subject, provider: PaymentProvider, bySheet: boolean, former?: PaymentTry) {
    const name = nameOf(subject)
    let started: PaymentTry | undefined
    /** It was paid meanwhile, or another tab has begun to. */
    let isTaken = false
    function mayOpen() {
      const latest = orders.latestTryOf(name)
      isTaken = latest?.at !== former?.at || latest?.isPaid !== former?.isPaid
      if (isTaken || !page.isOnTop()) return false
      started = orders.begin(name, options.fenOf(order), options.paysFor?.(subject))
      return true
    }
    const failure = await waitFor(() => options.charge(order, provider, mayOpen)).then(
      () => undefined,
      (reason: unknown) => ({ reason }),
    )
    if (options.forgetsChoice) choice.provider = undefined
    if (!failure) {
      if (started) confirm(started, subject)
      return finish(subject)
    }
    if (isTaken) return attempt(subject, provider, bySheet, former)
    if (failure.reason === leftPage) return void hasLeft()
    if (started && !isCertainlyUnpaid(failure.reason)) return lookUp(started, failure.reason, subject, provider)
    if (started) orders.drop(started)
    // It may have been paid by an earlier try, or elsewhere.
    if (await isOver(await waitFor(() => read(subject)), subject)) return
    if (options.shownFen(subject) !== options.fenOf(order)) return toast(changedPrice)
    return tellFailure(failure.reason, bySheet)
  }

  /** After an end that tells nothing: a provider seldom says that it does not know. */
  async function lookUp(started: PaymentTry, failure: unknown, subject: Subject, provider: PaymentProvider) {
    const late = paidLate(started, failure, subject)
    const standing = await waitFor(() => Promise.race([read(subject, longestWait), late]), '正在确认支付结果')
    if (standing !== 'paid') {
      void late.then(() => {
        toast(latePaidText(started))
        return options.paid?.(subject)
      })
    }
    if (await isOver(standing, subject)) return
    await tell(`${unknownResult}请在${provider === 'wxpay' ? '微信' : '支付宝'}的账单中查看是否已扣款`)
  }

  async function attempt(subject: Subject, provider: PaymentProvider, bySheet: boolean, asked?: PaymentTry) {
    if (options.deviceOnly && !(await paymentProviders()).some(({ id }) => id === provider)) {
      choice.close()
      return tellUser({ title: '暂不支付H5端支付' })
    }
    const shownFen = options.shownFen(subject)
    if (!(await mayCharge(subject, asked)) || hasLeft()) return
    /** What the user knows of, and pays again all the same. */
    const former = orders.latestTryOf(nameOf(subject))
    const order = await prepare(subject, provider)
    if (order === undefined || hasLeft()) return
    // The page shows the new amount by now, so that the next tap goes through.
    if (options.fenOf(order) !== shownFen) return toast(changedPrice)
    if (bySheet) choice.close()
    await pay(order, subject, provider, bySheet, former)
  }

  return choice
}
