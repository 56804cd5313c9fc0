import { flushPromises, mount } from '@vue/test-utils'
import { Field } from 'vant/es'
import { expect, test, vi } from 'vitest'
import { h } from 'vue'
import { requiredRules } from '@/common/fieldRules'
import SubmitForm from './SubmitForm.vue'
import { useSubmit } from './useSubmit'

test('renewed fields lose their messages, and their rules still stop the form', async () => {
  const send = vi.fn(async () => {})
  const submit = useSubmit(send)
  const form = mount(SubmitForm, {
    props: { to: submit },
    slots: { default: () => h(Field, { rules: requiredRules('请输入标题') }) },
  })
  await submit.run()
  await flushPromises()
  expect(form.text()).toBe('请输入标题')

  submit.renewFields()
  await flushPromises()
  expect(form.text()).toBe('')

  await submit.run()
  await flushPromises()
  expect(form.text()).toBe('请输入标题')
  expect(send).not.toHaveBeenCalled()
})
