import { failureDialog, paymentFailureText } from '@/common/payment'
import { askUser, tellUser } from '@/common/modal'
import { leftPage } from '@/common/texts'
import { toast as showToast, usePage, type PaymentProvider } from '@/platform'
import { PaymentError, unknownResult } from '@/platform/payment'
import { payProviderOf } from '@/platform/payProviders'
import { usePaymentStore, useUserStore, type PaymentAttempt } from '@/store'
import { isUnanswered, refusalMsg, refusalText } from '@/util/request'
import { closedText, latePaidText, refundedText } from './earlierPayment'
import type { PayFlowOptions } from './payFlowOptions'
import type { Payment, PayTap } from './usePayChoice'

export const changedPrice = '金额有变化，请确认后再支付'

/**
 * Returns a function for each way in which a payment can end. These functions tell the user the result, even on another
 * page, and call the page's options, such as `paid` and `end`.
 */
export function usePayEnds<Order, Subject>(
  options: PayFlowOptions<Subject, Order>,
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
   * Tells a user who has left the page that nothing was paid. Says nothing if they have begun to pay the same order, or
   * for the same things, since the tap: the notice would sound as if that payment had failed.
   */
  function tellUnpaid({ subject, at }: PayTap<Subject>, text: string) {
    const payments = usePaymentStore()
    const isTriedAgain =
      payments.hasAttemptSince([keyOf(subject)], at) || payments.hasAttemptSince(options.paysFor?.(subject) ?? [], at)
    if (!isTriedAgain) toast(text)
  }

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
      tellUnpaid(tap, options.waiting ?? leftPage)
      return true
    },

    /** Called at the tap that pays, if the page has set `deviceOnly` and this device lacks the chosen provider. */
    unsupported() {
      choice.close()
      return tellUser({ title: '暂不支付H5端支付' })
    },

    priceChanged: () => toast(changedPrice),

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
    async closed(subject: Subject, isRefunded: boolean, attempt?: PaymentAttempt) {
      choice.close()
      await tell(isRefunded ? refundedText : closedText(attempt))
      await options.closed?.(subject)
    },

    unknown: (provider: PaymentProvider) =>
      tell(`${unknownResult}请在${payProviderOf(provider).name}的账单中查看是否已扣款`),

    /**
     * Tells the user why the option `order` has failed. If the answer was lost and a new order may exist all the same,
     * `useUnanswered` tells the user instead.
     */
    async refused(error: unknown, tap: PayTap<Subject>) {
      if (isSignedOut()) return
      const text = refusalText(error)
      if (!page.isOnTop()) return tellUnpaid(tap, text)
      if (!options.refused) return toast(text)
      choice.close()
      const reason = refusalMsg(error) || text || (isUnanswered(error) ? '未收到答复，请稍后重试' : '请求错误')
      await options.refused(reason, error)
    },

    /** Called if the payment has failed and has certainly charged nothing. */
    async failed(failure: unknown, tap: PayTap<Subject>) {
      const { bySheet } = tap
      if (isSignedOut()) {
        // Let users find the sheet as they left it when they have signed in again.
        choice.isOpen = bySheet
        return
      }
      if (!page.isOnTop()) return tellUnpaid(tap, paymentFailureText(failure))
      // If the device does not support this provider at all, always say so, and where the order waits: the question
      // "pay again?" would hide that.
      const isUnavailable = failure instanceof PaymentError && failure.kind === 'unavailable'
      const reason = { content: [paymentFailureText(failure), options.waiting].filter(Boolean).join('\n') }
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
