import type { SubmitResult } from '@/common/messages/submit'
import { openPage, toast } from '@/platform'
import { refusalCode, refusalMsg } from '@/util/request'

// These functions open the page that says whether a complaint or a consultation was sent.

const show = (end: 'successful' | 'failure', result: SubmitResult) =>
  openPage(`/pages/enterprise/submit/${end}`, { send: { channel_submit: result } })

export const thank = (prompt: string) => show('successful', { status: false, prompt })
/**
 * Opens the failure page with the backend's reason; without a reason, the page says "重复提交". If the backend has not
 * refused, for instance because there is no network, only a toast with `text` shows.
 */
export function showRefusal(text: string, error: unknown) {
  if (refusalCode(error) === undefined) return toast(text)
  const reason = refusalMsg(error)
  return show('failure', { prompt: reason && `原因:${reason}` })
}
