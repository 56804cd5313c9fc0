import type { ModalOptions } from '@/common/modal'

export type PerChoice<Value, Choice> = Value | ((choice: Choice) => Value | undefined)

export type Notice<Reply, Choice> = string | ((reply: Reply, choice: Choice) => string | undefined)

/** The steps before the request, in the order that a form chooses by `order`. */
export const orders = {
  fieldsFirst: ['fields', 'verify', 'question', 'files'],
  filesFirst: ['files', 'fields', 'verify', 'question'],
  questionFirst: ['question', 'fields', 'verify', 'files'],
  questionLast: ['fields', 'verify', 'files', 'question'],
} as const

export interface SubmitOptions<Reply, Choice = void> {
  /**
   * What a success changes: lists, events, answers to the opener. Runs wherever the user is, so it must neither open
   * nor close a page, nor ask anything. The form stays locked until it has settled.
   */
  done?: (reply: Reply, choice: Choice) => unknown
  /**
   * What follows on the screen after a success: a dialog, another page, the way back. Called as soon as the form's page
   * is on top, and never if the user has closed it. False means that the next page did not open: a notice then tells of
   * the success. `elsewhere` is that notice. The common ones are in `ends.ts`.
   */
  end?: ((reply: Reply, choice: Choice) => unknown) & { elsewhere?: string }
  /**
   * The notice of the success, wherever the user is. With '' there is none, not even for a user who has left the page.
   */
  success?: Notice<Reply, Choice>
  /** The notice for a user who has left the page, and so does not see the `end`. The common ends bring one. */
  elsewhere?: Notice<Reply, Choice>
  /** Called before the fields are checked; false ends the attempt. */
  mayStart?: () => boolean
  /** The question: a dialog that the user has to confirm. */
  confirm?: PerChoice<ModalOptions, Choice>
  /** Any other question; false ends the attempt. */
  ask?: (choice: Choice) => Promise<boolean> | boolean
  /** The order of the steps before the request; `fieldsFirst` unless given. */
  order?: keyof typeof orders
  /** True for a choice that the rules of the fields don't apply to. */
  skipsFields?: (choice: Choice) => boolean
  /** The text of a loader that covers the page while sending, in place of the button's spinner. */
  loader?: PerChoice<string, Choice>
  /** The notice for a file that was not stored, where it need not be a picture. */
  unstoredText?: PerChoice<string, void>
  /** The form's uploaders send their files one after the other, not at the same time. */
  uploadsInTurn?: boolean
  /**
   * Texts about faults that no field can show below itself; the first one is shown as a toast. Called with the check of
   * the fields, and again right before sending.
   */
  faults?: (choice: Choice) => (string | false)[]
  /** A test that needs the backend; the form counts as sending. False ends the attempt. */
  verify?: () => Promise<boolean>
  /** A toast on top of the messages under the fields. */
  invalidText?: string
  /** True for a step that may be sent twice without harm. After a lost answer, the next try then needs no question. */
  repeats?: PerChoice<boolean, Choice>
  /**
   * For steps on ticked rows, or on a choice without an `id`: answers what the step is about, one thing or several.
   * After a lost answer, only a step about the same is asked about.
   */
  about?: (choice: Choice) => unknown
  /**
   * What got no answer, as `about` names it, in a set that outlives this page: a page that is opened later with the
   * same set then asks, too, before it sends the same.
   */
  unanswered?: Set<unknown>
  /**
   * After a lost answer, tells the user where to look whether the step was done. Left out, it names the list of own
   * records that this page, its title bar or a page below offers.
   */
  check?: string
  /** The notice of a failure for which neither the request client nor the backend has given a reason. */
  failure?: string
  /**
   * Loads anew what the step was chosen from. Called after a refusal, since somebody else may have been faster, and
   * after a lost answer unless the page has a form; in both cases wherever the user is.
   */
  overtaken?: (choice: Choice) => unknown
  /**
   * Shows a refusal in another way than by a toast, say `inDialog()`. `text` is empty if the request client has already
   * shown it.
   */
  refused?: (text: string, error: unknown) => unknown
}
