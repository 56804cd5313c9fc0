import { useSubmit } from '@/components/submit-form/useSubmit'

/** Takes a row of a list back after a question; `verb` is the word on its button. */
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
