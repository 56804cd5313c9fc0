import type { SubmitResult } from '@/common/messages/submit'
import { openPage, toast, usePage } from '@/platform'

/** How a complaint or a consultation ends: on a page above its form. */
export function useResultPage() {
  const page = usePage()

  /** Somebody who has gone on meanwhile stays where he is. */
  const show = (end: 'successful' | 'failure', result: SubmitResult, notice: string) =>
    page.isOnTop() ? openPage(`/pages/enterprise/submit/${end}`, { send: { channel_submit: result } }) : toast(notice)

  return {
    thank: (prompt: string) => show('successful', { status: false, prompt }, prompt),
    refused: (text: string, error: unknown) => show('failure', error as SubmitResult, text),
  }
}
