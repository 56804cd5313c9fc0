import type { PaymentProvider } from '@/platform'
import type { Standing } from './standing'
import type { PayChoiceOptions } from './usePayChoice'

export interface PayFlowOptions<Subject, Order> extends PayChoiceOptions {
  /**
   * Runs at each tap that pays, and answers what is to be paid; undefined where the page has said why there is nothing.
   * An operation that creates the order must go through `orderOnce`, or the next tap creates a second one.
   */
  order: (subject: Subject, provider: PaymentProvider) => Order | undefined | Promise<Order | undefined>
  /** The price on the screen, in fen: no other amount is charged. */
  shownFen: (subject: Subject) => number
  /** The order's number once there is one: other pages know the attempt by it. Unless given, the subject's own `id`. */
  orderId?: (subject: Subject) => string | undefined
  /**
   * Reads the order's record in the background, and shows a price that has changed. Null where no record tells whether
   * the order is paid: then the user is asked.
   */
  standing: ((subject: Subject) => Promise<Standing>) | null
  /**
   * What the user gets for the money: a slot, an activity. The page that makes such an order hands the same names to
   * `mayOrderAnew`, or nobody is asked before paying twice. Null where there can be no second order for it (rent).
   */
  paysFor: ((subject: Subject) => string[]) | null
  /** Paying twice is usually meant, as with top-ups: a successful payment leads to no question before the next one. */
  repeats?: boolean
  /** Changes what depends on the payment: lists, events. Runs wherever the user is: it must not open, close or ask. */
  paid?: (subject: Subject) => unknown
  /** Leads on after the payment, once the page is on top. The page stays busy until this has settled. */
  end?: (subject: Subject) => unknown
  /** The notice of a successful payment, for pages whose `end` does not tell it. */
  success?: string
  /** The order turned out to be closed or refunded. Forget it here, so that the next tap creates a new one. */
  closed?: (subject: Subject) => unknown
  /** The notice for users who left before anything was paid: where the order waits for its payment. */
  waiting?: string
  /** Where to look whether the order was made, for the case that the answer to `order` is lost. */
  check?: string
  /** What follows a failed payment: the question whether to pay again (the default), a bare notice, or the reason. */
  failure?: 'question' | 'notice' | 'reason'
  /** Tells why `order` failed, after the sheet has closed. Without it a toast does, and the sheet stays open. */
  refused?: (text: string, error: unknown) => unknown
  /** Stop before anything is sent if the device lacks the chosen provider. */
  deviceOnly?: boolean
  /** No provider is ticked after a payment has ended. */
  forgetsChoice?: boolean
}
