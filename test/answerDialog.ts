import { flushPromises } from '@vue/test-utils'
import { modal } from '@/common/modal'

/** Answers the open dialog. Returns its title and content, or undefined if no dialog was open. */
export async function answerDialog(action: 'confirm' | 'cancel' = 'confirm') {
  await flushPromises()
  const said = modal.state.isOpen ? `${modal.state.look.title}|${modal.state.look.content}` : undefined
  modal.answer(action)
  await flushPromises()
  return said
}
