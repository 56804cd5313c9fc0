/*
 * Follows the focus through several dialogs, opened one after another in the same mounted frame.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { modal, tellUser } from '@/common/modal'
import DialogFrame from './DialogFrame.vue'

test('a dialog takes the focus from a button and gives it back, but takes none from a field', async () => {
  document.body.innerHTML = '<button>提交</button><textarea></textarea><main></main>'
  mount(DialogFrame as never, { props: { dialog: modal } as never, attachTo: 'main' })
  // A dialog is recognised by its `role`; the button and the field have none, so their tag names
  // are used.
  const focused = () => document.activeElement?.getAttribute('role') ?? document.activeElement?.localName
  // The button comes twice, to show that a dialog still takes the focus after one that did not.
  for (const [name, during] of [
    ['button', 'dialog'],
    ['textarea', 'textarea'],
    ['button', 'dialog'],
  ]) {
    document.querySelector<HTMLElement>(name)!.focus()
    const read = tellUser('已保存')
    await expect.poll(() => document.querySelector<HTMLElement>('.app-modal')?.style.display).toBe('')
    await expect.poll(focused).toBe(during)
    modal.answer('confirm')
    await read
    await expect.poll(focused).toBe(name)
  }
})
