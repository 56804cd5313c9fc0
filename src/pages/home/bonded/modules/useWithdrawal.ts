import { useSubmit } from '@/components/submit-form/useSubmit'

/** Cancels or revokes a row of a list, after a question. `verb` is the word on the row's button. */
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
