import { computed, reactive, ref, shallowRef } from 'vue'
import { askUser, tellUser } from '@/common/modal'
import { isPaymentUnknown, noPayOrder, paymentFailureText, unknownResult } from '@/common/payment'
import { leftPage } from '@/common/texts'
import { DeviceError, doWithout, paymentProviders, runStep, toast, usePage, type PaymentProvider } from '@/platform'
import { usePaymentStore } from '@/store'
import { refusalMsg, refusalText } from '@/util/request'

export interface PayFlowOptions<Subject, Order> {
  /**
   * Runs before each attempt: checks, reserves or stores, and answers what is to be paid. Without an answer the attempt
   * ends, and the page has said why. Whatever creates a record goes through `orderOnce`.
   */
  order: (subject: Subject, provider: PaymentProvider) => Order | undefined | Promise<Order | undefined>
  /** The number of the order, as soon as it has one. The subject's own `id` unless given. */
  orderId?: (subject: Subject) => string | undefined
  /**
   * Reads whether an order whose payment ended unclear is paid, nothing where no record tells. Null where there is none,
   * so that paying twice is meant.
   */
  isPaid: ((orderId: string, subject: Subject) => Promise<boolean | null | undefined>) | null
  /** What a payment changes: lists, events. Runs wherever the user is, so it neither opens nor closes, nor asks. */
  paid?: (subject: Subject) => unknown
  /** What follows a payment on the screen, once the page is on top. It stays busy until this has settled. */
  end?: (subject: Subject) => unknown
  /** The user has put the payment off, or has read the message of a failure. */
  unpaid?: () => unknown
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
  kind: string
  /** Opens the provider only while `isWanted`, and rejects with `leftPage` where the user has gone before. */
  charge: (order: Order, provider: PaymentProvider, isWanted: () => boolean) => Promise<unknown>
}

/**
 * A payment from the choice of the provider to its end, with any way to `charge`; the park's own is `usePayment`.
 * A `subject` is what the page hands to `open` or `pay`, such as the row of a list.
 *
 * It belongs to its order: what is paid is not paid again, on any page, and what may be paid is read first.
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

  const nameOf = (id: string | undefined) => (options.isPaid && id ? `${options.kind}:${id}` : '')
  const idOf = (subject: Subject) =>
    options.orderId ? options.orderId(subject) : (subject as { id?: string } | undefined)?.id
  const hasPaid = (subject: Subject) => orders.standingOf(nameOf(idOf(subject))) === 'paid'
  const close = () => {
    isOpen.value = false
  }
  const waitFor = <Result>(step: () => Promise<Result> | Result) => runStep(step, '支付中')

  async function finish(id: string | undefined, subject: Subject) {
    if (nameOf(id)) orders.note(nameOf(id), 'paid')
    close()
    if (!page.isOnTop()) toast('支付成功', { icon: 'success' })
    await options.paid?.(subject)
    if (!options.end || !(await page.whenOnTop())) return
    const isShown = await options.end(subject)
    // He has gone before the next page came.
    if (isShown === false && !page.isOnTop()) toast('支付成功', { icon: 'success' })
  }

  /** Whether this order may be charged: not when its money has gone, nor while nobody can tell. */
  async function mayCharge(id: string | undefined, subject: Subject) {
    const standing = orders.standingOf(nameOf(id))
    if (standing === 'paid') toast('订单已支付')
    if (standing !== 'unknown') return !standing
    const isPaid = await waitFor(() => options.isPaid!(id!, subject).catch(doWithout))
    if (isPaid) await finish(id, subject)
    if (isPaid == null) await (page.isOnTop() ? tellUser({ content: unknownResult }) : toast(unknownResult))
    return isPaid === false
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
    if (!page.isOnTop()) return toast(failure === leftPage ? leftPage : paymentFailureText(failure))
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

  function hasLeft() {
    if (!page.isOnTop()) toast(leftPage)
    return !page.isOnTop()
  }

  async function attempt(subject: Subject, chosen: PaymentProvider, closesSheet: boolean) {
    if (options.deviceOnly && !(await paymentProviders()).some(({ id }) => id === chosen)) {
      close()
      return tellUser({ title: '暂不支付H5端支付' })
    }
    const knownId = idOf(subject)
    if (!(await mayCharge(knownId, subject)) || hasLeft()) return
    if (idOf(subject) !== knownId) return toast('金额有变化，请确认后再支付')
    const order = await prepare(subject, chosen)
    if (order === undefined) return
    if (closesSheet) close()
    const id = order.recordIdSystem
    if ((id !== knownId && !(await mayCharge(id, subject))) || hasLeft()) return
    try {
      await waitFor(() => options.charge(order, chosen, page.isOnTop))
    } catch (failure) {
      if (isPaymentUnknown(failure) && nameOf(id)) {
        orders.note(nameOf(id), 'unknown')
        if (!(await mayCharge(id, subject))) return
      }
      await tellFailure(failure, closesSheet)
      return
    } finally {
      if (options.forgetsChoice) provider.value = undefined
    }
    await finish(id, subject)
  }

  function mayBegin(subject: Subject) {
    if (isBusy.value) return false
    current.value = subject
    if (hasPaid(subject)) toast('订单已支付')
    return !hasPaid(subject)
  }

  async function run(subject: Subject, closesSheet: boolean) {
    if (!provider.value || !mayBegin(subject)) return
    isBusy.value = true
    try {
      const chosen = provider.value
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
    /** Paid, whatever a record that was loaded before says. */
    isPaid: computed(() => hasPaid(current.value as Subject)),
    hasPaid,
    /** Shows the sheet. */
    open(subject: Subject) {
      if (mayBegin(subject)) isOpen.value = true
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

export type Payment = Omit<ReturnType<typeof usePayFlow>, 'open' | 'pay' | 'hasPaid'>
