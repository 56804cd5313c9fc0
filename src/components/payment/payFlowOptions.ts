import type { PaymentProvider } from '@/platform'
import type { Standing } from './doubts'
import type { PayChoiceOptions } from './usePayChoice'

export interface PayFlowOptions<Subject, Order> extends PayChoiceOptions {
  /**
   * Runs before each attempt: checks, reserves or stores, and answers what is to be paid. Without an answer the attempt
   * ends, and the page has said why. Whatever creates a record goes through `orderOnce`.
   */
  order: (subject: Subject, provider: PaymentProvider) => Order | undefined | Promise<Order | undefined>
  /** What the screen says it costs, in fen: no other amount is charged. */
  shownFen: (subject: Subject) => number
  /** What the order is known by, as soon as it has been made. The subject's own `id` unless given. */
  orderId?: (subject: Subject) => string | undefined
  /** Reads the order's record, in the background, and shows a price that has changed. Null where none tells. */
  standing: ((subject: Subject) => Promise<Standing>) | null
  /**
   * What is to be had for it: a slot, an activity. Whatever makes an order asks `mayOrderAnew` by the same names, or money
   * that may have gone is paid again. Null where there is always just one order for it.
   */
  paysFor: ((subject: Subject) => string[]) | null
  /** Who pays twice may mean it, as with top-ups. */
  repeats?: boolean
  /** What a payment changes: lists, events. Runs wherever the user is, so it neither opens nor closes, nor asks. */
  paid?: (subject: Subject) => unknown
  /** What follows a payment on the screen, once the page is on top. It stays busy until this has settled. */
  end?: (subject: Subject) => unknown
  /** The notice of a payment, where what follows on the screen does not tell it. */
  success?: string
  /** The order was closed meanwhile: the next attempt has to make another one. */
  closed?: (subject: Subject) => unknown
  /** Tells a user who has gone where the order waits for its payment. */
  waiting?: string
  /** How the user finds out whether `order` has made one, though its answer was lost. */
  check?: string
  /** What follows a failure: the question whether to go on (unless set), a bare notice, or the provider's reason. */
  failure?: 'question' | 'notice' | 'reason'
  /**
   * `order` was refused, or threw its own words: the sheet closes and this tells. Without it the sheet stays open, under
   * a toast.
   */
  refused?: (text: string, error: unknown) => unknown
  /** A provider that the device lacks is turned down before anything is sent. */
  deviceOnly?: boolean
  /** No provider is ticked after an attempt. */
  forgetsChoice?: boolean
}
