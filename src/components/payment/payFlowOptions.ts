import type { PaymentProvider } from '@/platform'
import type { Standing } from './standing'
import type { PayChoiceOptions } from './usePayChoice'

export interface PayFlowOptions<Subject, Order> extends PayChoiceOptions {
  /**
   * Returns the order to pay. Called anew for each try: a function that creates the order must remember it, or the next
   * try creates a second one. Undefined: nothing is paid, and this function has told the user why.
   */
  order: (subject: Subject, provider: PaymentProvider) => Order | undefined | Promise<Order | undefined>
  /** The price on the screen, in fen: no other amount is charged. */
  shownFen: (subject: Subject) => number
  /**
   * The order's id; undefined until the order exists. Default: the `id` of the subject (the object that the page has
   * handed to `open` or `pay`). The app stores each attempt under the order's id, so that other pages find it.
   */
  orderId?: (subject: Subject) => string | undefined
  /**
   * Requests the order's record with the option `isBackground`, and returns the order's standing. Null if no record
   * tells whether the order is paid (top-ups, coupons). If the price can change, this function or `order` must show the
   * new one on the page.
   */
  standing: ((subject: Subject) => Promise<Standing>) | null
  /**
   * Returns keys of what is paid for, such as the ids of the goods. By these keys, the app finds the payment later, for
   * instance when the user orders the same thing again (`mayOrderAnew`). Null if no page looks for such payments (rent,
   * top-ups).
   */
  paysFor: ((subject: Subject) => string[]) | null
  /**
   * For payments that users often mean to repeat, such as top-ups: after a successful one, the app does not ask whether
   * to pay again.
   */
  repeats?: boolean
  /**
   * Called after a successful payment, to update what depends on it, such as lists. The user may have left the page by
   * then: do not open or close a page here, and ask nothing.
   */
  paid?: (subject: Subject) => unknown
  /**
   * Called once the order is paid and the page is on top, to open the next page or to go back. Returns `false` if the
   * next page did not open. The page stays locked until the promise of `end` settles.
   */
  end?: (subject: Subject) => unknown
  /** The toast after a successful payment, for pages whose `end` does not show the success. */
  success?: string
  /**
   * Called if the order turns out to be closed or refunded. A page that creates its orders itself must forget this one
   * here, so that the next tap creates a new one.
   */
  closed?: (subject: Subject) => unknown
  /**
   * Says that the order is still unpaid, and where the user finds it: for users who left the page before anything was
   * paid, or whose device does not support the payment.
   */
  waiting?: string
  /** Tells the user where to see whether the order was made, if the answer to `order` is lost. */
  check?: string
  /**
   * The dialog after a failed payment: it asks whether to pay again (`question`, the default), only tells the failure
   * (`notice`), or gives the reason (`reason`).
   */
  afterFailure?: 'question' | 'notice' | 'reason'
  /**
   * Tells the user why `order` has failed; the sheet is closed by then. Without this option, a toast gives the reason
   * and the sheet stays open. Users who have left the page get the toast, too, unless they have tried again since
   * (`isTriedAgain`).
   */
  refused?: (text: string, error: unknown) => unknown
  /**
   * True: at the tap that pays, first check whether this device offers the chosen provider. If it does not, tell the
   * user and send nothing.
   */
  deviceOnly?: boolean
  /** After each payment, even a failed one, no provider is ticked, so that the user has to choose one again. */
  forgetsChoice?: boolean
}
