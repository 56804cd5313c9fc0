import type { PaymentProvider } from '@/platform'
import type { Standing } from './standing'
import type { PayChoiceOptions } from './usePayChoice'

export interface PayFlowOptions<Subject, Order> extends PayChoiceOptions {
  /**
   * Runs at each tap that pays, and returns the order to pay; undefined if there is none and the page has told the user
   * why. An operation that creates the order must go through `orderOnce`, or the next tap creates a second one.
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
   * Reads the order's record as an `isBackground` request and returns its standing. If the price can change and `order`
   * does not load it, update it on the page here: the next tap pays what the page shows. Null if no record tells
   * whether the order is paid (top-ups, coupons): the user alone then decides whether to pay again.
   */
  standing: ((subject: Subject) => Promise<Standing>) | null
  /**
   * Returns keys of what the user gets for the money, such as the id of a voucher. The page that makes the order must
   * give `mayOrderAnew` the same keys: otherwise the user is not warned before paying twice. Null if no such warning is
   * needed (rent, top-ups).
   */
  paysFor: ((subject: Subject) => string[]) | null
  /**
   * For payments that users often mean to repeat, such as top-ups: after a successful one, the next needs no question.
   */
  repeats?: boolean
  /**
   * Called after a payment, to update what depends on it, such as lists. It also runs after the user has left the page,
   * so it must neither open nor close a page, nor ask anything.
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
   * Called if the order turns out to be closed or refunded. Forget the order here, so that the next tap creates a new
   * one.
   */
  closed?: (subject: Subject) => unknown
  /** The notice for users who left the page before anything was paid. It says where they find the unpaid order. */
  waiting?: string
  /** Tells the user where to see whether the order was made, if the answer to `order` is lost. */
  check?: string
  /**
   * The dialog after a failed payment: it asks whether to pay again (`question`, the default), only tells the failure
   * (`notice`), or gives the reason (`reason`).
   */
  failure?: 'question' | 'notice' | 'reason'
  /**
   * Called if `order` has failed, to tell the user why. The sheet is closed by then. Without this option, a toast gives
   * the reason and the sheet stays open.
   */
  refused?: (text: string, error: unknown) => unknown
  /**
   * True: at the tap that pays, first check whether this device offers the chosen provider. If it does not, tell the
   * user and send nothing.
   */
  deviceOnly?: boolean
  /** After each payment, no provider is ticked, so that the user has to choose one again. */
  forgetsChoice?: boolean
}
