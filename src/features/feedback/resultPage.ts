import type { SubmitResult } from '@/common/messages/submit'
import { openPage } from '@/platform'

// How a complaint or a consultation ends: on a page above its form.

const show = (end: 'successful' | 'failure', result: SubmitResult) =>
  openPage(`/pages/enterprise/submit/${end}`, { send: { channel_submit: result } })

export const thank = (prompt: string) => show('successful', { status: false, prompt })
export const showRefusal = (_text: string, error: unknown) => show('failure', error as SubmitResult)
