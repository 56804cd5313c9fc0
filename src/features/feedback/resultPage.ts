import type { SubmitResult } from '@/common/messages/submit'
import { openPage, toast } from '@/platform'
import { refusalCode, refusalMsg } from '@/util/request'

// The page that opens above the form of a complaint or a consultation, and says whether it was sent.

const show = (end: 'successful' | 'failure', result: SubmitResult) =>
  openPage(`/pages/enterprise/submit/${end}`, { send: { channel_submit: result } })

export const thank = (prompt: string) => show('successful', { status: false, prompt })
/** Shows the backend's reason on the failure page, which says "重复提交" without one. A lost answer gets only a toast. */
export function showRefusal(text: string, error: unknown) {
  if (refusalCode(error) === undefined) return toast(text)
  const reason = refusalMsg(error)
  return show('failure', { prompt: reason && `原因:${reason}` })
}
