import type { FormInstance } from 'vant'
import { nextTick, reactive } from 'vue'
import { isLostCode, tellLostCode } from '@/common/lostCode'
import { modal, tellUser, userConfirms, type ModalOptions } from '@/common/modal'
import { leftPage } from '@/common/texts'
import { doWithout, runStep, toast, usePage } from '@/platform'
import { noteStep } from '@/util/lastStep'
import { isTold, isUnanswered, refusalCode, refusalText } from '@/util/request'
import { orders, type Notice, type PerChoice, type SubmitOptions } from './submitOptions'
import type { Uploader } from './uploaders'
import { useUnanswered } from './useUnanswered'

const given = <Value extends string | boolean | ModalOptions, Choice>(
  option: PerChoice<Value, Choice> | undefined,
  choice: Choice,
) => (typeof option === 'function' ? option(choice) : option)

/**
 * Sends a form, or does a step without a form, such as a deletion. Hand the returned object to `<submit-form>` and
 * `<submit-button>`. If the user leaves the page before the request is sent, it is not sent at all.
 */
export function useSubmit<Reply, Choice = void>(
  send: (choice: Choice) => Promise<Reply>,
  options: SubmitOptions<Reply, Choice> = {},
) {
  const page = usePage()
  const state = reactive({
    /** True from the tap until all is over, including questions before sending and the dialog after a success. */
    isBusy: false,
    /** True while files or the request are being sent, and while `verify` runs. */
    isSending: false,
    choice: undefined as unknown,
    /**
     * True once the answer to a request was lost: the backend may have saved the form. Requests with the option
     * `repeats` do not count.
     */
    mayBeTaken: false,
    /** Raised by `renewFields`: `<submit-form>` then creates its fields anew. */
    round: 0,
  })
  const uploaders = new Set<Uploader>()
  let form: FormInstance | undefined
  let hasForm = false
  /**
   * What the request is about, see the option `about`. Read only once, at the tap: what `about` returns may change
   * before the answer comes.
   */
  let subject: unknown
  const unanswered = useUnanswered(() => (hasForm ? '提交' : '操作'), options.check)

  const check = async () => {
    try {
      await form?.validate()
      return true
    } catch {
      await nextTick()
      const message = (form?.$el as HTMLElement | undefined)?.querySelector('.van-field__error-message')
      message?.closest('.van-field')?.scrollIntoView({ block: 'center' })
      if (options.invalidText) toast(options.invalidText)
      return false
    }
  }

  const storeFiles = async () => {
    const turns = options.uploadsInTurn ? [...uploaders].map(uploader => [uploader]) : [[...uploaders]]
    const outcomes: PromiseSettledResult<unknown>[] = []
    for (const turn of turns) outcomes.push(...(await Promise.allSettled(turn.map(uploader => uploader.upload()))))
    const failures = outcomes.flatMap(outcome => (outcome.status === 'rejected' ? [outcome.reason as unknown] : []))
    // If the user has already been told why a file was refused, skip the toast below: it would replace the one with the
    // reason.
    if (failures.some(isTold)) throw failures.find(isTold)
    if (failures.length) toast(given(options.unstoredText, undefined) ?? '图片上传失败，请稍后重试')
    return !failures.length
  }

  async function whileSending<Result>(choice: Choice, work: () => Promise<Result>) {
    state.isSending = true
    try {
      return await runStep(work, given(options.loader, choice))
    } finally {
      state.isSending = false
    }
  }

  async function isConfirmed(choice: Choice) {
    if (!given(options.repeats, choice) && !(await unanswered.mayRepeat(subject))) return false
    const question = given(options.confirm, choice)
    if (question && !(await userConfirms(question))) return false
    return !options.ask || options.ask(choice)
  }

  function isFaultless(choice: Choice) {
    const fault = options.faults?.(choice).find(text => text)
    if (fault) toast(fault)
    return !fault
  }

  async function areFieldsRight(choice: Choice) {
    if (options.skipsFields?.(choice)) form?.resetValidation()
    else if (!(await check())) return false
    return isFaultless(choice)
  }

  async function isReady(choice: Choice) {
    const { order = 'fieldsFirst', verify } = options
    const ownForm = form
    /** Whether the user still sees this form: its page is on top, and a popup that holds it is still open. */
    const isHere = () => page.isOnTop() && form === ownForm && form?.$el?.getClientRects().length !== 0
    const steps = {
      fields: () => areFieldsRight(choice),
      verify: () => !verify || whileSending(choice, verify),
      question: () => isConfirmed(choice),
      files: () => !uploaders.size || whileSending(choice, storeFiles),
    }
    for (const step of orders[order]) {
      const mayGoOn = await steps[step]()
      if (!isHere()) {
        toast(leftPage)
        return false
      }
      if (!mayGoOn) return false
    }
    // Check for `faults` again: a chosen time, for example, may have passed while a question was open or files were
    // stored.
    return isFaultless(choice)
  }

  /** Waits until the page is on top and no other dialog is open. False if the user has left the page for good. */
  async function mayShow() {
    while ((await page.whenOnTop()) && modal.state.isOpen) await modal.isFree()
    return page.isOnTop()
  }

  async function tellRefusal(error: unknown) {
    if (isLostCode(error)) return tellLostCode()
    doWithout(error)
    // Show no notice of a told 401, of which the user has already read, or which concerns somebody who is no longer
    // signed in. On another page, show none of any told failure: not even the `reminder`.
    if (isTold(error) && (refusalCode(error) === 401 || !page.isOnTop())) return
    const text = refusalText(error, options.failure ?? '提交失败，请稍后重试')
    const reminder = unanswered.reminder(subject)
    if (!options.refused || !page.isOnTop() || !(await mayShow()))
      return toast([text, reminder].filter(Boolean).join('\n'))
    await options.refused(text, error)
    if (reminder) await tellUser(reminder)
  }

  async function finish(reply: Reply, choice: Choice) {
    const said = (notice?: Notice<Reply, Choice>) => (typeof notice === 'function' ? notice(reply, choice) : notice)
    let success = said(options.success)
    if (success) toast(success, { icon: 'success' })
    /**
     * If the user has left the page, shows a notice that the step has succeeded, unless there was one already or
     * `success` is ''. Called several times, since the user may leave before, during or after `done`.
     */
    const tellElsewhere = () => {
      if (success !== undefined || page.isOnTop()) return
      success = said(options.elsewhere) ?? options.end?.elsewhere ?? (hasForm ? '提交成功' : '操作成功')
      toast(success, { icon: 'success' })
    }
    tellElsewhere()
    await options.done?.(reply, choice)
    tellElsewhere()
    if (!options.end) return
    // If the next page does not load, `thenReplace` closes the form and returns false: the user then still needs a
    // notice of the success.
    const isShown = (await mayShow()) && (await options.end(reply, choice)) !== false
    if (!isShown) tellElsewhere()
  }

  async function attempt(choice: Choice) {
    if (options.mayStart && !options.mayStart()) return false
    subject = options.about ? options.about(choice) : choice
    let reply: Reply
    let isSent = false
    try {
      if (!(await isReady(choice))) return false
      isSent = true
      reply = await whileSending(choice, () => send(choice))
    } catch (error) {
      const isRefused = ![undefined, 401].includes(refusalCode(error))
      const isLost = isSent && isUnanswered(error)
      const mayStand = isLost && !given(options.repeats, choice)
      state.mayBeTaken ||= mayStand
      // Call `noteStep` before `overtaken`: every list that was requested earlier loads again, which would otherwise
      // include those that `overtaken` has just reloaded.
      if (isLost || (isSent && isRefused)) noteStep()
      const isRead = mayStand ? unanswered.tell(mayShow(), subject) : tellRefusal(error)
      // After a lost answer, do not reload what a form offers: if the backend has saved the booking after all, the
      // chosen time would vanish from the form.
      if (isRefused || (mayStand && !hasForm)) void options.overtaken?.(choice)
      await isRead
      return false
    }
    noteStep()
    if (!given(options.repeats, choice)) unanswered.forget(subject)
    await finish(reply, choice)
    return true
  }

  async function run() {
    const choice = state.choice as Choice
    if (state.isBusy) return false
    state.isBusy = true
    try {
      return await page.locked(() => attempt(choice))
    } finally {
      Object.assign(state, { isBusy: false, choice: undefined })
    }
  }

  return {
    state,
    hasLoader: !!options.loader,
    uploaders,
    setForm: (instance: FormInstance | undefined) => {
      form = instance
      hasForm ||= !!form
    },
    /** Checks one field by itself, and shows the message below it. */
    checkField: async (name: string) =>
      form?.validate(name).then(
        () => true,
        () => false,
      ) ?? true,
    /** Removes the messages below the fields. */
    clearFaults: () => form?.resetValidation(),
    /**
     * Call it after emptying the form. It creates the fields anew: messages and picked files are gone, and pickers that
     * choose their first option by themselves do so again.
     */
    renewFields: () => {
      state.round++
    },
    /**
     * Sends the form. Resolves to true if the backend has confirmed it, otherwise to false, also after a lost answer.
     * Until the promise resolves, further taps do nothing.
     */
    run,
    /**
     * Calls `run` so that `send` gets `choice`, for instance the value of the tapped button or the tapped row of a
     * list.
     */
    choose(choice: Choice) {
      if (!state.isBusy) state.choice = choice
      return run()
    },
  }
}

export type Submit = Pick<
  ReturnType<typeof useSubmit>,
  'state' | 'hasLoader' | 'uploaders' | 'setForm' | 'run' | 'choose'
>
