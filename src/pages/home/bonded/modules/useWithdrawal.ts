import type { SubmitOptions } from '@/components/submit-form/submitOptions'
import { useSubmit } from '@/components/submit-form/useSubmit'

/**
 * Returns a function that cancels or revokes what a row of a list shows, such as a visit. It asks the user first.
 * `verb` names the step in the question and in the notice of success.
 */
export const useWithdrawal = <Row>(
  verb: '取消' | '撤销',
  send: (row: Row) => Promise<unknown>,
  options: Pick<SubmitOptions<unknown, Row>, 'about' | 'done'>,
) =>
  useSubmit(send, {
    confirm: { title: `确认要${verb}吗?` },
    success: `${verb}成功`,
    ...options,
  }).choose
