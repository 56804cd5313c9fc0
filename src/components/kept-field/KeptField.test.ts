import { mount } from '@vue/test-utils'
import { Field } from 'vant/es'
import { expect, test } from 'vitest'
import { KeptField } from './KeptField'

const asField = KeptField as unknown as typeof Field
const twoDigits = (text: string) => text.slice(0, 2)

test.each([
  ['a text longer than the limit', { modelValue: '一二三四五六', maxlength: 4 }, '一二三四五', '一二三四五'],
  ['a number with other characters', { modelValue: '0755-86', type: 'digit' as const }, '0755-861', '0755861'],
  ['nothing', { modelValue: null as unknown as string, formatter: twoDigits }, '123', '12'],
  ['a number', { modelValue: 12.5, type: 'number' as const }, '12.56a', '12.56'],
])('%s stays until somebody types', async (_stored, props, typed, taken) => {
  const field = mount(asField, { props })
  const input = field.get('input')
  expect(input.element.value).toBe(String(props.modelValue ?? ''))
  await input.trigger('focus')
  await input.trigger('blur')
  expect(field.emitted('update:modelValue')).toBeUndefined()

  await input.setValue(typed)
  expect(field.emitted('update:modelValue')).toEqual([[taken]])
})

test('an input method is held to the limit, and what the record brings later is not', async () => {
  const props = { modelValue: '一二三四五', maxlength: 4, showWordLimit: true, formatter: twoDigits }
  const field = mount(asField, { props })
  expect(field.get('.van-field__word-limit').text()).toBe('5/4')

  const input = field.get('input')
  await input.trigger('compositionstart')
  input.element.value = '一二三四五六'
  await input.trigger('input')
  expect(field.emitted('update:modelValue')).toBeUndefined()
  await input.trigger('compositionend')
  expect(field.emitted('update:modelValue')).toEqual([['一二']])

  await field.setProps({ modelValue: '六五四三二一' })
  expect(input.element.value).toBe('六五四三二一')
})
