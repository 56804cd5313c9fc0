/*
 * Mounts a real form with vant fields in a page and checks its messages, its scrolling and its
 * `enter` event. `showForm` makes one required field per title and ties the form to `useSubmit`,
 * whose `send` only records that it was called.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { Field } from 'vant/es'
import { afterEach, expect, test, vi } from 'vitest'
import { h } from 'vue'
import { requiredRules } from '@/common/fieldRules'
import { inPage } from '../../../test/inPage'
import SubmitForm from './SubmitForm.vue'
import { useSubmit } from './useSubmit'

enableAutoUnmount(afterEach)

async function showForm(...titles: string[]) {
  const send = vi.fn(async () => {})
  let submit!: ReturnType<typeof useSubmit<void>>
  const { view } = await inPage(() => {
    submit = useSubmit(send)
    const fields = titles.map(title => h(Field, { rules: requiredRules(`请输入${title}`) }))
    return () => h(SubmitForm, { to: submit }, { default: () => fields })
  })
  const run = async () => {
    await submit.run()
    await flushPromises()
  }
  return { view, submit, send, run, text: () => view.find('.submit-form').text() }
}

test('renewed fields lose their messages, and their rules still stop the form', async () => {
  const { submit, send, run, text } = await showForm('标题')
  await run()
  expect(text()).toBe('请输入标题')

  submit.renewFields()
  await flushPromises()
  expect(text()).toBe('')

  await run()
  expect(text()).toBe('请输入标题')
  expect(send).not.toHaveBeenCalled()
})

test('of several wrong fields the topmost comes into sight', async () => {
  const seen: string[] = []
  Element.prototype.scrollIntoView = function (this: Element) {
    seen.push(this.textContent)
  }
  const { run } = await showForm('姓名', '电话')
  await run()
  // Both fields fail, but `useSubmit` scrolls only to the first message in document order, so 电话
  // is missing here.
  expect(seen).toEqual(['请输入姓名'])
})

// Safari sends the keydown that ends a composition after the composition itself, so `isComposing`
// is already false then. Only the key code 229 tells it from a plain enter, which is why the
// second row sets nothing else.
test.each([
  ['ends a field', {}, 1],
  ['that ends a composed word leaves the field open, in Safari on a Mac, too', { keyCode: 229 }, 0],
])('in a form, the enter key %s', async (_, how, times) => {
  const { view } = await showForm('标题')
  await view.get('input').trigger('keydown', { key: 'Enter', ...how })
  expect(view.getComponent(SubmitForm).emitted('enter') ?? []).toHaveLength(times)
})
