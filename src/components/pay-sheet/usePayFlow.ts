import { computed, reactive, ref, shallowRef } from 'vue'
import { askUser, tellUser } from '@/common/modal'
import { isPaymentUnknown, noPayOrder, paymentFailureText } from '@/common/payment'
import {
  DeviceError,
  hideLoading,
  paymentProviders,
  showLoading,
  toast,
  usePage,
  type PaymentProvider,
} from '@/platform'
import { refusalMsg, refusalText } from '@/util/request'

export interface PayFlowOptions<Subject, Order> {
  /**
   * Runs before each attempt: checks, reserves or stores, and answers what is to be paid. Without an answer the attempt
   * ends, and the page has said why. Whatever creates a record goes through `orderOnce`.
   */
  order: (subject: Subject, provider: PaymentProvider) => Order | undefined | Promise<Order | undefined>
  /** Reads the order after a payment of unknown result. Null where there is no record, so that paying twice is meant. */
  isPaid: ((order: Order, subject: Subject) => Promise<boolean>) | null
  /** The page stays busy until this has settled. */
  paid?: (order: Order, subject: Subject) => unknown
  /** The user has put the payment off, or has read the message of a failure. */
  unpaid?: () => unknown
  /** What follows a failure: the question whether to go on (unless set), a bare notice, or the provider's reason. */
  failure?: 'question' | 'notice' | 'reason'
  /** `order` was refused: the sheet closes and this tells. Without it the sheet stays open, under a toast. */
  refused?: (text: string, error: unknown) => unknown
  /** With it "取消" asks back, in these words. */
  cancelHint?: string
  /** A provider that the device lacks is turned down before anything is sent. */
  deviceOnly?: boolean
  /** No provider is ticked after an attempt. */
  forgetsChoice?: boolean
  /** Blocks the page with this text while an attempt runs. */
  loading?: string
}

const idOf = (subject: unknown) => (subject as { id?: unknown } | undefined)?.id

/**
 * A payment from the choice of the provider to its end, with any way to `charge`; the park's own is `usePayment`.
 * A `subject` is what the page hands to `open` or `pay`, such as the row of a list.
 */
export function usePayFlow<Order, Subject = void>(
  options: PayFlowOptions<Subject, Order> & { charge: (order: Order, provider: PaymentProvider) => Promise<unknown> },
) {
  const page = usePage()
  const provider = ref<PaymentProvider | undefined>('wxpay')
  const isOpen = ref(false)
  const isBusy = ref(false)
  const current = shallowRef<Subject>()
  const paidIds = reactive(new Set<unknown>())
  /** The order whose money may have gone. */
  let unsure: { order: Order; subject: Subject } | undefined

  const hasPaid = (subject: Subject) => paidIds.has(idOf(subject))
  const close = () => {
    isOpen.value = false
  }

  async function waitFor<Result>(step: () => Result) {
    if (options.loading) showLoading(options.loading)
    try {
      return await step()
    } finally {
      if (options.loading) hideLoading()
    }
  }

  async function finish(order: Order, subject: Subject) {
    unsure = undefined
    if (options.isPaid) paidIds.add(idOf(subject))
    close()
    await options.paid?.(order, subject)
  }

  /** Answers whether paying may go on: not when the money has gone, nor while nobody can tell. */
  async function clearDoubt() {
    const { isPaid } = options
    if (!unsure || !isPaid) return true
    const { order, subject } = unsure
    const state = await waitFor(() => isPaid(order, subject)).catch(() => 'unread' as const)
    if (!state) return true
    if (state !== 'unread') await finish(order, subject)
    else if (page.isOnTop()) await tellUser({ content: '支付结果未知!' })
    return false
  }

  async function prepare(subject: Subject, chosen: PaymentProvider) {
    try {
      return await waitFor(() => options.order(subject, chosen))
    } catch (error) {
      if (error instanceof Error) throw error
      if (!options.refused) return void toast(refusalText(error))
      close()
      if (page.isOnTop()) await options.refused(refusalMsg(error) || '请求错误', error)
      return undefined
    }
  }

  async function tellFailure(failure: unknown, reopens: boolean) {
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

  async function attempt(subject: Subject, chosen: PaymentProvider, closesSheet: boolean) {
    if (options.deviceOnly && !(await paymentProviders()).some(({ id }) => id === chosen)) {
      close()
      return tellUser({ title: '暂不支付H5端支付' })
    }
    if (!(await clearDoubt())) return
    const order = await prepare(subject, chosen)
    if (order === undefined) return
    if (closesSheet) close()
    if (!page.isOnTop()) return
    try {
      await waitFor(() => options.charge(order, chosen))
    } catch (failure) {
      if (isPaymentUnknown(failure)) {
        unsure = { order, subject }
        if (!(await clearDoubt())) return
      }
      if (page.isOnTop()) await tellFailure(failure, closesSheet)
      return
    } finally {
      if (options.forgetsChoice) provider.value = undefined
    }
    await finish(order, subject)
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
      await attempt(subject, provider.value, closesSheet)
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
    /** Paid on this page, whatever a record that was loaded before says. */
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
