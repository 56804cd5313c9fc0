import { useSubmit } from '@/components/submit-form/useSubmit'

/**
 * Returns a function that cancels or revokes what a row of a list shows, such as a visit. It asks the user first, and
 * reloads the list afterwards. `verb` names the step in the question and in the notice of success.
 */
export const useWithdrawal = <Row>(
  verb: '取消' | '撤销',
  list: { reload: () => Promise<unknown> },
  send: (row: Row) => Promise<unknown>,
) =>
  useSubmit(send, {
    confirm: { title: `确认要${verb}吗?` },
    success: `${verb}成功`,
    done: () => void list.reload(),
    overtaken: list.reload,
  }).choose
