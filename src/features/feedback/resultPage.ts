import type { SubmitResult } from '@/common/messages/submit'
import { openPage, toast } from '@/platform'
import { refusalCode } from '@/util/request'

// How a complaint or a consultation ends: on a page above its form.

const show = (end: 'successful' | 'failure', result: SubmitResult) =>
  openPage(`/pages/enterprise/submit/${end}`, { send: { channel_submit: result } })

export const thank = (prompt: string) => show('successful', { status: false, prompt })
/** The page speaks of a complaint sent twice, which only the backend can know. */
export const showRefusal = (text: string, error: unknown) =>
  refusalCode(error) === undefined ? toast(text) : show('failure', error as SubmitResult)
