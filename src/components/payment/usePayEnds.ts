import { failureDialog, paymentFailureText } from '@/common/payment'
import { askUser, tellUser } from '@/common/modal'
import { leftPage } from '@/common/texts'
import { toast as showToast, usePage, type PaymentProvider } from '@/platform'
import { PaymentError, unknownResult } from '@/platform/payment'
import { payProviderOf } from '@/platform/payProviders'
import { usePaymentStore, useUserStore, type OrderKind, type PaymentAttempt } from '@/store'
import { isUnanswered, refusalMsg, refusalText } from '@/util/request'
import { closedText, latePaidText, refundedText } from './earlierPayment'
import type { PayFlowOptions } from './payFlowOptions'
import { isTriedAgain } from './sentOrders'
import type { Payment, PayTap } from './usePayChoice'

export const changedPrice = '金额有变化，请确认后再支付'

/**
 * Returns a function for each way in which a payment can end. These functions tell the user the result, even on another
 * page, and call the page's options, such as `paid` and `end`.
 */
export function usePayEnds<Order, Subject>(
  options: PayFlowOptions<Subject, Order> & { kind: OrderKind },
  choice: Pick<Payment, 'close' | 'isOpen'>,
  keyOf: (subject: Subject) => string,
) {
  const page = usePage()
  const session = useUserStore()
  const { token, md5UserId } = session
  /** Shows nothing if somebody else has signed in since the page was opened: the payment does not concern them. */
  const toast = (...notice: Parameters<typeof showToast>) => {
    if (!session.md5UserId || session.md5UserId === md5UserId) showToast(...notice)
  }
  /** Whether the sign-in page is open, or about to open. After a failure, a dialog would cover it. */
  const isSignedOut = () => !!token && !session.token
  const tell = (content: string) => (page.isOnTop() ? tellUser({ content }) : toast(content))

  /**
   * Whether the user has left the page and tried again since this tap, see `isTriedAgain`. Tell them then only what
   * money may depend on: an unknown result, a refund, or a closed order that they may have paid.
   */
  const hasTriedAgain = ({ subject, at, pageId }: PayTap<Subject>) =>
    [[keyOf(subject)], options.paysFor?.(subject) ?? []].some(things =>
      isTriedAgain({ kind: options.kind, things, at, pageId }),
    )

  /** The option `waiting`, which calls the order unpaid; undefined if an earlier attempt has paid it, or may have. */
  const waiting = ({ subject }: PayTap<Subject>) =>
    usePaymentStore().latestFor(keyOf(subject)) ? undefined : options.waiting

  async function askAfterFailure(bySheet: boolean) {
    const answer = await askUser({
      title: '支付失败',
      content: '是否继续支付',
      confirmText: '继续支付',
      cancelText: '稍后支付',
    })
    if (answer === 'confirm' && bySheet) choice.isOpen = true
    return answer
  }

  return {
    /** If the user has left the page, tells them that nothing was paid, and returns true. */
    tellIfLeft(tap: PayTap<Subject>) {
      if (page.isOnTop()) return false
      if (!hasTriedAgain(tap)) toast(waiting(tap) ?? leftPage)
      return true
    },

    /** Called at the tap that pays, if the page has set `deviceOnly` and this device lacks the chosen provider. */
    unsupported() {
      choice.close()
      return tellUser({ title: '暂不支付H5端支付' })
    },

    priceChanged(tap: PayTap<Subject>) {
      if (!hasTriedAgain(tap)) toast(changedPrice)
    },

    async paid(subject: Subject) {
      choice.close()
      const thank = (text: string) => toast(text, { icon: 'success' })
      if (!page.isOnTop()) thank('支付成功')
      else if (options.success) thank(options.success)
      await options.paid?.(subject)
      if (!options.end || !(await page.whenOnTop())) return
      const isShown = await options.end(subject)
      // Tell the success by a notice: the user left while the success page was loading, so that page did not open.
      if (isShown === false && !page.isOnTop()) thank('支付成功')
    },

    /**
     * Called if the provider says "paid" only after the user was told that the result is unknown, or that the order is
     * closed.
     */
    paidLate(attempt: PaymentAttempt, subject: Subject) {
      toast(latePaidText(attempt))
      return options.paid?.(subject)
    },

    /**
     * Called if the order is closed or refunded. `attempt`: the order's oldest attempt in doubt, for which the user may
     * need a refund.
     */
    async closed(tap: PayTap<Subject>, isRefunded: boolean, attempt?: PaymentAttempt) {
      choice.close()
      if (isRefunded || attempt || !hasTriedAgain(tap)) await tell(isRefunded ? refundedText : closedText(attempt))
      await options.closed?.(tap.subject)
    },

    unknown: (provider: PaymentProvider) =>
      tell(`${unknownResult}请在${payProviderOf(provider).name}的账单中查看是否已扣款`),

    /**
     * Tells the user why the option `order` has failed. `isNew`: it was to create the order. If the answer was lost and
     * a new order may exist all the same, `useUnanswered` tells the user instead.
     */
    async refused(error: unknown, tap: PayTap<Subject>, isNew: boolean) {
      if (isSignedOut() || hasTriedAgain(tap)) return
      const unexplained = isUnanswered(error) ? '未收到答复，请稍后重试' : '请求错误'
      if (!page.isOnTop()) return toast(refusalText(error, (!isNew && waiting(tap)) || unexplained))
      if (!options.refused) return toast(refusalText(error))
      choice.close()
      await options.refused(refusalMsg(error) || refusalText(error) || unexplained, error)
    },

    /** Called if the payment has failed and has certainly charged nothing. */
    async failed(failure: unknown, tap: PayTap<Subject>) {
      const { bySheet } = tap
      if (isSignedOut()) {
        // Let users find the sheet as they left it when they have signed in again.
        choice.isOpen = bySheet
        return
      }
      if (hasTriedAgain(tap)) return
      if (!page.isOnTop()) return toast(paymentFailureText(failure))
      // If the device does not support this provider at all, always say so, and where the order waits: the question
      // "pay again?" would hide that.
      const isUnavailable = failure instanceof PaymentError && failure.kind === 'unavailable'
      const reason = { content: [paymentFailureText(failure), waiting(tap)].filter(Boolean).join('\n') }
      const { afterFailure = 'question' } = options
      if (afterFailure === 'question') {
        if (isUnavailable) return tellUser(reason)
        if ((await askAfterFailure(bySheet)) !== 'cancel') return
      } else if (afterFailure === 'notice') {
        await tellUser({ title: '支付失败', confirmText: '确认', ...(isUnavailable && reason) })
      } else {
        const dialog = failureDialog(failure)
        if (dialog) await tellUser(dialog)
      }
      await options.putOff?.()
    },
  }
}
