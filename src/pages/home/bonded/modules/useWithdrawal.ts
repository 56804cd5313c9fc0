import { useSubmit } from '@/components/submit-form/useSubmit'

/**
 * Lets the user cancel or revoke what a row of a list shows: asks first, and reloads the list afterwards. `verb` is the
 * word on the row's button.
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
