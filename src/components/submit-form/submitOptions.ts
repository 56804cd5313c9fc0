import type { ModalOptions } from '@/common/modal'

export type PerChoice<Value, Choice> = Value | ((choice: Choice) => Value | undefined)

export type Notice<Reply, Choice> = string | ((reply: Reply, choice: Choice) => string | undefined)

/** What comes before the request. */
export const orders = {
  fieldsFirst: ['fields', 'verify', 'question', 'files'],
  filesFirst: ['files', 'fields', 'verify', 'question'],
  questionFirst: ['question', 'fields', 'verify', 'files'],
  questionLast: ['fields', 'verify', 'files', 'question'],
} as const

export interface SubmitOptions<Reply, Choice = void> {
  /**
   * What a success changes: lists, events, answers to the opener. Runs wherever the user is, so it neither opens nor
   * closes a page, nor asks. The form stays locked until it has settled.
   */
  done?: (reply: Reply, choice: Choice) => unknown
  /**
   * What follows on the screen: dialogs, other pages, the way back. Waits until the form's page is on top, and falls
   * when the user has left that for good. False says that the next page did not open. The common ones are in `ends.ts`.
   */
  end?: ((reply: Reply, choice: Choice) => unknown) & { elsewhere?: string }
  /** The notice of the success, wherever the user is. */
  success?: Notice<Reply, Choice>
  /** Only for a user who has gone, and so does not see the `end`. The common ends bring one. */
  elsewhere?: Notice<Reply, Choice>
  /** Asked before the fields are checked; false ends the attempt. */
  mayStart?: () => boolean
  /** The question: a dialog that the user has to confirm. */
  confirm?: PerChoice<ModalOptions, Choice>
  /** Any other question; false ends the attempt. */
  ask?: (choice: Choice) => Promise<boolean> | boolean
  /** Of the steps before the request: `fieldsFirst` unless given. */
  order?: keyof typeof orders
  /** True for a choice that the rules of the fields don't apply to. */
  skipsFields?: (choice: Choice) => boolean
  /** The text of a loader that covers the page while sending, in place of the button's spinner. */
  loader?: PerChoice<string, Choice>
  /** The notice for a file that was not stored, where it need not be a picture. */
  unstoredText?: PerChoice<string, void>
  /** Each uploader waits for the one before it. */
  uploadsInTurn?: boolean
  /** For forms without messages under their fields: what is wrong, in the order of the tests. The first one is a toast. */
  faults?: (choice: Choice) => (string | false)[]
  /** A test that needs the backend; the form counts as sending. False ends the attempt. */
  verify?: () => Promise<boolean>
  /** A toast on top of the messages under the fields. */
  invalidText?: string
  /** True for what may go out twice without harm: where its answer was lost, the next try needs no question. */
  repeats?: PerChoice<boolean, Choice>
  /**
   * Names what was chosen from a list, or each of several, where the choice has no `id`: after a lost answer only the same
   * is asked about.
   */
  about?: (choice: Choice) => unknown
  /**
   * Remembers, for all pages that share it, what got no answer: a page that is opened anew then asks, too, before it sends
   * the same. `about` must name it in the same way everywhere.
   */
  unanswered?: Set<unknown>
  /** How the user finds out whether it was taken, where no list that is named here or on the page below tells. */
  check?: string
  /** The notice of a failure for which neither the client nor the backend has given a reason. */
  failure?: string
  /**
   * Loads anew what the step was chosen from, once the backend has refused it: somebody else may have been faster. Called
   * after a lost answer, too, unless the page has a form, and wherever the user is.
   */
  overtaken?: (choice: Choice) => unknown
  /**
   * Shows a refusal over the page in another way than by a toast, say `inDialog()`. `text` is empty where the client has
   * told it.
   */
  refused?: (text: string, error: unknown) => unknown
}
