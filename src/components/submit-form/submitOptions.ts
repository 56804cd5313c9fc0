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
 * `Reply`: what the backend answers. `Choice`: what the user decided by the tap, such as the record or the button that
 * was tapped.
 */
export interface SubmitOptions<Reply, Choice = void> {
  /**
   * Called after a success, even if the user has left the page, to update lists or to tell other pages. Do not open or
   * close a page here, nor ask the user anything: `end` is for that.
   */
  done?: (reply: Reply, choice: Choice) => unknown
  /**
   * Called after `done` to show a dialog, open the next page or go back: see `ends.ts`. Not called if the user has
   * closed the form. Returns false if it has closed the form, but could not open the next page: a notice then tells the
   * user of the success.
   */
  end?: ((reply: Reply, choice: Choice) => unknown) & { elsewhere?: string }
  /**
   * The notice of a success, shown even if the user has left the page. Without this option, only a user who has left
   * gets a notice: see `elsewhere`. With '', nobody gets one.
   */
  success?: Notice<Reply, Choice>
  /**
   * The notice of a success for a user who has left the page, and so does not see `end`. Default: the text
   * `end.elsewhere`, or a general one such as 提交成功.
   */
  elsewhere?: Notice<Reply, Choice>
  /** Called first, before the fields are checked. False: do not send. */
  mayStart?: () => boolean
  /** A dialog that the user has to confirm before the request is sent. */
  confirm?: PerChoice<ModalOptions, Choice>
  /**
   * Decides whether to send, usually by asking the user. If there is a `confirm` as well, that dialog comes first.
   * False: do not send.
   */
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
   * Returns messages about faults that no field shows itself; false stands for no fault. The first message is shown as
   * a toast, and nothing is sent. Called after the fields were checked, and again right before sending.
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
   * Returns what the request is about: a record with an `id`, a text, or an array of these. After a lost answer, the
   * user is asked before another request about the same thing is sent. Default: the `choice`.
   */
  about?: (choice: Choice) => unknown
  /**
   * Tells the user where to look after a lost answer, to see whether the request has succeeded. The default text names
   * a list such as 我的订单, if one of the open pages has it in its title bar.
   */
  check?: string
  /** The notice of a failure for which neither the request client nor the backend has given a reason. */
  failure?: string
  /**
   * Reloads what the user has chosen from, such as free slots. Called after a refusal, since somebody else may have
   * been faster. If there is no form, also called after a lost answer.
   */
  overtaken?: (choice: Choice) => unknown
  /**
   * Shows a refusal in another way than by a toast, for instance `inDialog()`. `text` is empty if the request client
   * has already shown it.
   */
  refused?: (text: string, error: unknown) => unknown
}
