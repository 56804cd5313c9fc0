import type { ModalOptions } from '@/common/modal'

export type PerChoice<Value, Choice> = Value | ((choice: Choice) => Value | undefined)

export type Notice<Reply, Choice> = string | ((reply: Reply, choice: Choice) => string | undefined)

/**
 * What a form does before it sends the request, in four possible sequences. The option `order` chooses the sequence.
 */
export const orders = {
  fieldsFirst: ['fields', 'verify', 'question', 'files'],
  filesFirst: ['files', 'fields', 'verify', 'question'],
  questionFirst: ['question', 'fields', 'verify', 'files'],
  questionLast: ['fields', 'verify', 'files', 'question'],
} as const

/**
 * `Reply`: what the backend answers. `Choice`: what the user decided by the tap, such as the record or the button that was
 * tapped.
 */
export interface SubmitOptions<Reply, Choice = void> {
  /**
   * Called after a success, even if the user has left the page: updates lists, emits events or sends an answer to the
   * page that opened this one. It must neither open nor close a page, nor ask anything. The form stays locked until the
   * returned promise settles.
   */
  done?: (reply: Reply, choice: Choice) => unknown
  /**
   * Called after `done`, once the form's page is on top, to show a dialog, open the next page or go back: see
   * `ends.ts`. Not called if the user has closed the form. Returns false if the next page did not open. If the form has
   * closed all the same, the user then gets the notice of the option `elsewhere`.
   */
  end?: ((reply: Reply, choice: Choice) => unknown) & { elsewhere?: string }
  /**
   * The notice of the success, wherever the user is. With '' there is none, not even for a user who has left the page.
   */
  success?: Notice<Reply, Choice>
  /**
   * The notice of the success for a user who has left the page, and so does not see `end`. Default: `elsewhere` of
   * `end`, or else 提交成功 for a form and 操作成功 for a step without a form.
   */
  elsewhere?: Notice<Reply, Choice>
  /** Called first, before the fields are checked. False: do not send. */
  mayStart?: () => boolean
  /** A dialog that the user has to confirm before the request is sent. */
  confirm?: PerChoice<ModalOptions, Choice>
  /** Asks the user in another way than by `confirm`. False: do not send. */
  ask?: (choice: Choice) => Promise<boolean> | boolean
  /**
   * In which order the form checks its fields, asks the user and uploads files before it sends the request. Default:
   * `fieldsFirst`.
   */
  order?: keyof typeof orders
  /** True if this choice is sent without checking the fields, for instance when an approver refuses an application. */
  skipsFields?: (choice: Choice) => boolean
  /** The text of a loader that covers the page while sending, in place of the button's spinner. */
  loader?: PerChoice<string, Choice>
  /** The notice if a file could not be stored. The default text speaks of a picture. */
  unstoredText?: PerChoice<string, void>
  /** Lets the form's uploaders send their files one uploader after the other, not all at the same time. */
  uploadsInTurn?: boolean
  /**
   * Returns texts about faults that no field can show below itself, and false where there is none. The first text is
   * shown as a toast, and nothing is sent. Called after the fields were checked, and again right before sending.
   */
  faults?: (choice: Choice) => (string | false)[]
  /** A check that takes a while, for instance by a request. The button spins meanwhile. False: do not send. */
  verify?: () => Promise<boolean>
  /** A toast that is shown in addition to the messages below wrong fields. */
  invalidText?: string
  /**
   * True if the same request may be sent twice without harm: if its answer is lost, the user can then send it again
   * without being asked.
   */
  repeats?: PerChoice<boolean, Choice>
  /**
   * Returns what the request is about, say a record or an array of records. If the request gets no answer, the user is
   * asked before another request about one of these records. Needed if the user ticks rows, or if the `choice` is an
   * object without an `id`.
   */
  about?: (choice: Choice) => unknown
  /**
   * What the requests without an answer were about, see `about`. Several pages can share one set: each page then also
   * asks before it repeats a request that got no answer on another page.
   */
  unanswered?: Set<unknown>
  /**
   * A text that tells the user where to see whether a request without an answer has succeeded. By default it names a
   * list, such as 我的订单, that appears in the title bar of this page or of a page under it. If there is none, the default
   * text names no place.
   */
  check?: string
  /** The notice of a failure for which neither the request client nor the backend has given a reason. */
  failure?: string
  /**
   * Reloads what the user has chosen from, such as free slots, even if the user has left the page. Called after a
   * refusal, since somebody else may have been faster. Also called after a lost answer, but not for a form: the chosen
   * slot could vanish from it.
   */
  overtaken?: (choice: Choice) => unknown
  /**
   * Shows a refusal in another way than by a toast, for instance `inDialog()`. `text` is empty if the request client
   * has already shown it.
   */
  refused?: (text: string, error: unknown) => unknown
}
