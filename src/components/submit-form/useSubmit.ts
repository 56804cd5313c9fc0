import type { FormInstance } from 'vant'
import { reactive } from 'vue'
import { toast } from '@/platform'
import { refusalText } from '@/util/request'
import type { Uploader } from './uploaders'

export interface SubmitOptions<Reply, Choice = void> {
  /** What follows a saved form. The button stays busy until it has settled. */
  done?: (reply: Reply, choice: Choice) => unknown
  /** Asked before the fields are checked; false ends the attempt. */
  mayStart?: () => boolean
  /** Asked once the fields are right; false ends the attempt. */
  ask?: (choice: Choice) => Promise<boolean> | boolean
  /** Files are stored before the fields are checked. */
  uploadsFirst?: boolean
  /** For forms without messages under their fields: what is wrong, in the order of the tests. The first one is a toast. */
  faults?: (choice: Choice) => (string | false)[]
  /** A toast on top of the messages under the fields. */
  invalidText?: string
  /** Shows a refusal in another way than by a toast. */
  refused?: (text: string, error: unknown) => unknown
}

/**
 * One attempt from the tap to its end; hand it to `<submit-form>` and `<submit-button>`. With several buttons, to refuse
 * or to approve, each hands its `choice` to `send`.
 */
export function useSubmit<Reply, Choice = void>(
  send: (choice: Choice) => Promise<Reply>,
  options: SubmitOptions<Reply, Choice> = {},
) {
  const state = reactive({ isBusy: false, choice: undefined as unknown })
  const uploaders = new Set<Uploader>()
  let form: FormInstance | undefined
  let needsChoice = false

  const check = async () => {
    try {
      await form?.validate()
      return true
    } catch (problems) {
      const first = (problems as { name?: string }[] | undefined)?.[0]?.name
      if (first) form?.scrollToField(first)
      if (options.invalidText) toast(options.invalidText)
      return false
    }
  }

  const storeFiles = async () => {
    const outcomes = await Promise.allSettled([...uploaders].map(uploader => uploader.upload()))
    const isStored = outcomes.every(({ status }) => status === 'fulfilled')
    if (!isStored) toast('图片上传失败，请稍后重试')
    return isStored
  }

  async function attempt(choice: Choice) {
    if (options.mayStart && !options.mayStart()) return
    if (options.uploadsFirst && !(await storeFiles())) return
    if (!(await check())) return
    const fault = options.faults?.(choice).find(text => text)
    if (fault) return toast(fault)
    if (options.ask && !(await options.ask(choice))) return
    if (!options.uploadsFirst && !(await storeFiles())) return
    let reply: Reply
    try {
      reply = await send(choice)
    } catch (error) {
      const text = refusalText(error)
      await (options.refused ? options.refused(text, error) : toast(text))
      return
    }
    await options.done?.(reply, choice)
  }

  async function run() {
    const choice = state.choice as Choice
    // The enter key submits a form too, but makes no choice.
    if (state.isBusy || (needsChoice && choice === undefined)) return
    state.isBusy = true
    try {
      await attempt(choice)
    } finally {
      Object.assign(state, { isBusy: false, choice: undefined })
    }
  }

  return {
    state,
    uploaders,
    setForm: (instance: FormInstance | undefined) => {
      form = instance
    },
    /** Checks one field by itself; its message shows there. */
    checkField: async (name: string) =>
      form?.validate(name).then(
        () => true,
        () => false,
      ) ?? true,
    /** Takes the messages off the fields. */
    clearFaults: () => form?.resetValidation(),
    /** Further taps do nothing until the page has left or the attempt has failed. */
    run,
    /** Called by each of several buttons. */
    needChoice: () => {
      needsChoice = true
    },
    /** The same as `run`, by one of them. */
    async choose(choice: unknown) {
      if (!state.isBusy) state.choice = choice
      await run()
    },
  }
}

export type Submit = Pick<
  ReturnType<typeof useSubmit>,
  'state' | 'uploaders' | 'setForm' | 'run' | 'choose' | 'needChoice'
>
