import { reactive } from 'vue'
import type { SubmitOptions } from '../submit-form/submitOptions'
import { useSubmit, type Submit } from '../submit-form/useSubmit'

export interface Verdict {
  isApproved: boolean
  /** The text of the `<opinion-field>`, or the reason that the `<decision-bar>` asks for when the user refuses. */
  opinion: string
}

/**
 * Like `useSubmit`, for a page on which the user refuses or approves something. Hand what it returns to
 * `<decision-bar>` and `<opinion-field>` as `to`.
 */
export function useDecision<Reply>(
  send: (verdict: Verdict) => Promise<Reply>,
  options?: SubmitOptions<Reply, Verdict>,
) {
  const submit = useSubmit(send, { check: '请先返回列表查看', ...options })
  const draft = reactive({ opinion: '' })
  return {
    ...submit,
    draft,
    setOpinion: (text: string | null | undefined) => {
      draft.opinion = text ?? ''
    },
  }
}

export type Decision = Submit & Pick<ReturnType<typeof useDecision>, 'draft' | 'setOpinion'>
