import { computed, reactive, ref, shallowRef } from 'vue'
import { askUser, tellUser } from '@/common/modal'
import { isCertainlyUnpaid, noPayOrder, paymentFailureText, unknownResult } from '@/common/payment'
import { leftPage } from '@/common/texts'
import { DeviceError, paymentProviders, pause, runStep, toast, usePage, type PaymentProvider } from '@/platform'
import { within } from '@/platform/errors'
import { usePaymentStore, type PaymentTry } from '@/store'
import { refusalMsg, refusalText } from '@/util/request'
import { orderName, paysAgain, type OrderKind, type Standing } from './doubts'

export interface PayFlowOptions<Subject, Order> {
  /**
   * Runs before each attempt: checks, reserves or stores, and answers what is to be paid. Without an answer the attempt
   * ends, and the page has said why. Whatever creates a record goes through `orderOnce`.
   */
  order: (subject: Subject, provider: PaymentProvider) => Order | undefined | Promise<Order | undefined>
  /** What the screen says it costs, in fen: no other amount is charged. */
  shownFen: (subject: Subject) => number
  /** The number of the order, as soon as it has one. The subject's own `id` unless given. */
  orderId?: (subject: Subject) => string | undefined
  /** Reads the order's record. Null where there is none, so that paying twice may be meant. */
  standing: ((orderId: string, subject: Subject) => Promise<Standing>) | null
  /** What a payment changes: lists, events. Runs wherever the user is, so it neither opens nor closes, nor asks. */
  paid?: (subject: Subject) => unknown
  /** What follows a payment on the screen, once the page is on top. It stays busy until this has settled. */
  end?: (subject: Subject) => unknown
  /** The notice of a payment, where what follows on the screen does not tell it. */
  success?: string
  /** For a user who has gone, in place of "支付成功". */
  elsewhere?: string
  /** The user has put the payment off, or has read the message of a failure. */
  unpaid?: () => unknown
  /** The order was closed meanwhile: the next attempt has to make another one. */
  closed?: (subject: Subject) => unknown
  /** Tells where an order that was made waits for its payment. */
  waiting?: string
  /** What follows a failure: the question whether to go on (unless set), a bare notice, or the provider's reason. */
  failure?: 'question' | 'notice' | 'reason'
  /**
   * `order` was refused, or threw its own words: the sheet closes and this tells. Without it the sheet stays open, under
   * a toast.
   */
  refused?: (text: string, error: unknown) => unknown
  /** With it "取消" asks back, in these words. */
  cancelHint?: string
  /** A provider that the device lacks is turned down before anything is sent. */
  deviceOnly?: boolean
  /** No provider is ticked after an attempt. */
  forgetsChoice?: boolean
}

interface Charge<Order> {
  /** Tells the orders of one kind from those of another. */
  kind: OrderKind
  fenOf: (order: Order) => number
  /** Opens the provider only while `isWanted`, and rejects with `leftPage` where the user has gone before. */
  charge: (order: Order, provider: PaymentProvider, isWanted: () => boolean) => Promise<unknown>
}

/** A record is read for so long until it has heard of a payment. */
const longestWait = 15_000
const pauseBetween = 3000
const longestReading = 5000

/**
 * A payment from the choice of the provider to its end, with any way to `charge`; the park's own is `usePayment`.
 * A `subject` is what the page hands to `open` or `pay`, such as the row of a list.
 *
 * It belongs to its order: one that has been at the provider is read before it is paid again, on any page, and where no
 * record tells that it is paid, the user decides.
 */
export function usePayFlow<Order extends { recordIdSystem?: string }, Subject = void>(
  options: PayFlowOptions<Subject, Order> & Charge<Order>,
) {
  const page = usePage()
  const orders = usePaymentStore()
  const provider = ref<PaymentProvider | undefined>('wxpay')
  const isOpen = ref(false)
  const isBusy = ref(false)
  const current = shallowRef<Subject>()

  const idOf = (subject: Subject) =>
    options.orderId ? options.orderId(subject) : (subject as { id?: string } | undefined)?.id
  const tryOf = (subject: Subject) => orders.tryOf(orderName(options.kind, idOf(subject)))
  const close = () => {
    isOpen.value = false
  }
  const waitFor = <Result>(step: () => Promise<Result> | Result, loader = '支付中') => runStep(step, loader)
  const tell = (content: string) => (page.isOnTop() ? tellUser({ content }) : toast(content))

  const read = async (id: string | undefined, subject: Subject): Promise<Standing> =>
    id && options.standing ? within(longestReading, options.standing(id, subject), 'unknown') : 'unknown'

  /** The backend may hear of a payment a while later than the phone. */
  async function findOut(id: string | undefined, subject: Subject) {
    const begun = Date.now()
    for (;;) {
      const standing = await read(id, subject)
      const isLast = !options.standing || Date.now() - begun > longestWait - pauseBetween
      if (standing === 'paid' || standing === 'closed' || isLast) return standing
      await pause(pauseBetween)
    }
  }

  async function finish(subject: Subject) {
    close()
    const { elsewhere = '支付成功' } = options
    if (!page.isOnTop()) toast(elsewhere, { icon: 'success' })
    else if (options.success) toast(options.success, { icon: 'success' })
    await options.paid?.(subject)
    if (!options.end || !(await page.whenOnTop())) return
    const isShown = await options.end(subject)
    // The user has gone before the next page came.
    if (isShown === false && !page.isOnTop()) toast(elsewhere, { icon: 'success' })
  }

  async function giveUp(subject: Subject) {
    close()
    await options.closed?.(subject)
    await tell('订单已关闭，请重新下单')
  }

  /** Whether an order may be charged. One that has been at the provider is read, and the user asked. */
  async function mayCharge(id: string | undefined, subject: Subject) {
    const former = orders.latestTryOf(orderName(options.kind, id))
    if (!former) return true
    const standing = await waitFor(() => read(id, subject))
    if (standing === 'paid') await finish(subject)
    if (standing === 'closed') await giveUp(subject)
    return standing !== 'paid' && standing !== 'closed' && page.isOnTop() && paysAgain(former)
  }

  async function prepare(subject: Subject, chosen: PaymentProvider) {
    try {
      return await waitFor(() => options.order(subject, chosen))
    } catch (error) {
      if (error instanceof Error) throw error
      const text = refusalText(error)
      if (!options.refused || !page.isOnTop()) return void toast(text)
      close()
      await options.refused(refusalMsg(error) || text || '请求错误', error)
      return undefined
    }
  }

  async function tellFailure(failure: unknown, reopens: boolean) {
    if (!page.isOnTop()) return toast(paymentFailureText(failure))
    const { failure: manner = 'question' } = options
    const reason = { content: paymentFailureText(failure) }
    // To ask whether to go on would hide that this device cannot pay at all.
    const isUnavailable = failure instanceof DeviceError && failure.kind === 'unavailable'
    if (manner === 'question') {
      if (isUnavailable) return tellUser(reason)
      const answer = await askUser({
        title: '支付失败',
        content: '是否继续支付',
        confirmText: '继续支付',
        cancelText: '稍后支付',
      })
      if (answer === 'confirm' && reopens) isOpen.value = true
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

  /** The user has gone, and reads whether an order was left behind. */
  const hasLeft = (id?: string) => {
    if (!page.isOnTop()) toast(id ? (options.waiting ?? '订单尚未支付，可在记录中继续支付') : leftPage)
    return !page.isOnTop()
  }

  /** After any end but a payment the order is read: a provider seldom says that it does not know. */
  async function settle(started: PaymentTry, failure: unknown, id: string | undefined, subject: Subject) {
    const isUnpaid = isCertainlyUnpaid(failure)
    const standing = isUnpaid
      ? await waitFor(() => read(id, subject))
      : await waitFor(() => findOut(id, subject), '正在确认支付结果')
    if (standing === 'paid') orders.confirm(started)
    else if (isUnpaid) orders.drop(started)
    return standing
  }

  async function pay(order: Order, subject: Subject, chosen: PaymentProvider, closesSheet: boolean) {
    const id = order.recordIdSystem
    const started = orders.begin(orderName(options.kind, id), options.fenOf(order))
    const failure = await waitFor(() => options.charge(order, chosen, page.isOnTop)).then(
      () => undefined,
      (reason: unknown) => ({ reason }),
    )
    if (options.forgetsChoice) provider.value = undefined
    if (!failure) {
      // Where nothing records a payment, the next one is another.
      if (options.standing) orders.confirm(started)
      else orders.drop(started)
      return finish(subject)
    }
    const standing = await settle(started, failure.reason, id, subject)
    if (standing === 'paid') return finish(subject)
    if (standing === 'closed') return giveUp(subject)
    if (failure.reason === leftPage) return void hasLeft(id)
    if (isCertainlyUnpaid(failure.reason)) return tellFailure(failure.reason, closesSheet)
    return tell(`${unknownResult}请在${chosen === 'wxpay' ? '微信' : '支付宝'}的账单中查看是否已扣款`)
  }

  async function attempt(subject: Subject, chosen: PaymentProvider, closesSheet: boolean) {
    if (options.deviceOnly && !(await paymentProviders()).some(({ id }) => id === chosen)) {
      close()
      return tellUser({ title: '暂不支付H5端支付' })
    }
    const [knownId, shownFen] = [idOf(subject), options.shownFen(subject)]
    if (!(await mayCharge(knownId, subject)) || hasLeft(knownId)) return
    const order = await prepare(subject, chosen)
    if (order === undefined) return
    // The page shows the new amount by now, so that the next tap goes through.
    if (options.fenOf(order) !== shownFen) return toast('金额有变化，请确认后再支付')
    if (closesSheet) close()
    const id = order.recordIdSystem
    if ((id !== knownId && !(await mayCharge(id, subject))) || hasLeft(id)) return
    await pay(order, subject, chosen, closesSheet)
  }

  async function run(subject: Subject, closesSheet: boolean) {
    const chosen = provider.value
    if (!chosen || isBusy.value) return
    current.value = subject
    isBusy.value = true
    try {
      await page.locked(() => attempt(subject, chosen, closesSheet))
    } finally {
      isBusy.value = false
    }
  }

  async function cancel() {
    if (isBusy.value || !isOpen.value) return
    close()
    if (!options.cancelHint) return
    const answer = await askUser({ title: '是否确认取消支付', content: options.cancelHint, cancelText: '继续支付' })
    if (answer === 'cancel') isOpen.value = true
    if (answer === 'confirm') await options.unpaid?.()
  }

  return reactive({
    provider,
    isOpen,
    /** From the confirming tap until all that follows the payment is over. */
    isBusy,
    /** The provider has confirmed it, whatever the record says so far. */
    isPaid: computed(() => !!tryOf(current.value as Subject)?.isPaid),
    /** Its money may have gone. */
    isInDoubt: computed(() => !!tryOf(current.value as Subject)),
    /** Shows the sheet. */
    open(subject: Subject) {
      if (isBusy.value) return
      current.value = subject
      isOpen.value = true
    },
    close,
    choose(chosen: PaymentProvider) {
      provider.value = chosen
    },
    /** Pays with the provider that is ticked in the page. */
    pay: (subject: Subject) => run(subject, false),
    /** A tap on a row that pays. */
    async payWith(chosen: PaymentProvider) {
      if (!isBusy.value) provider.value = chosen
      await run(current.value as Subject, false)
    },
    /** The sheet's two buttons. A sheet that is sliding away takes no more taps. */
    confirm: async () => (isOpen.value ? run(current.value as Subject, true) : undefined),
    cancel,
  })
}

export type Payment = Omit<ReturnType<typeof usePayFlow>, 'open' | 'pay'>
