import type { FormInstance } from 'vant'
import { reactive } from 'vue'
import { toast } from '@/platform'
import { refusalText } from '@/util/request'
import type { Uploader } from './uploaders'

export interface SubmitOptions<Reply> {
  /** What follows a saved form. The button stays busy until it has settled. */
  done?: (reply: Reply) => unknown
  /** Asked once the fields are right; false ends the attempt. */
  ask?: () => Promise<boolean> | boolean
  /** Files are stored before the fields are checked. */
  uploadsFirst?: boolean
  /** For forms without messages under their fields: what is wrong, in the order of the tests. The first one is a toast. */
  faults?: () => (string | false)[]
  /** A toast on top of the messages under the fields. */
  invalidText?: string
  /** Shows a refusal in another way than by a toast. */
  refused?: (text: string, error: unknown) => unknown
}

/** One attempt from the tap to its end; hand it to `<submit-form>` and `<submit-button>`. */
export function useSubmit<Reply>(send: () => Promise<Reply>, options: SubmitOptions<Reply> = {}) {
  const state = reactive({ isBusy: false })
  const uploaders = new Set<Uploader>()
  let form: FormInstance | undefined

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

  async function attempt() {
    if (options.uploadsFirst && !await storeFiles()) return
    if (!await check()) return
    const fault = options.faults?.().find(text => text)
    if (fault) return toast(fault)
    if (options.ask && !await options.ask()) return
    if (!options.uploadsFirst && !await storeFiles()) return
    let reply: Reply
    try {
      reply = await send()
    } catch (error) {
      const text = refusalText(error)
      await (options.refused ? options.refused(text, error) : toast(text))
      return
    }
    await options.done?.(reply)
  }

  return {
    state,
    uploaders,
    setForm: (instance: FormInstance | undefined) => { form = instance },
    /** Checks one field by itself; its message shows there. */
    checkField: async (name: string) => form?.validate(name).then(() => true, () => false) ?? true,
    /** Further taps do nothing until the page has left or the attempt has failed. */
    async run() {
      if (state.isBusy) return
      state.isBusy = true
      try {
        await attempt()
      } finally {
        state.isBusy = false
      }
    },
  }
}

export type Submit = Pick<ReturnType<typeof useSubmit>, 'state' | 'uploaders' | 'setForm' | 'run'>
