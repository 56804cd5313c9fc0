/*
 * Checks that `KeptField` changes a text when somebody types or pastes, and leaves a stored one as
 * it is. `setValue` replaces the whole text at once, as pasting does, while a hand-made
 * `InputEvent` stands for a single key. Where a test goes on after an input, it hands the last
 * emitted value back as `modelValue`, as a parent with `v-model` would. Tests that need real focus
 * attach the field to the document.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { Field } from 'vant/es'
import { afterEach, expect, test } from 'vitest'
import { typedCode, typedMobile, typedYuan } from '@/common/typed'
import { KeptField } from './KeptField'

const asField = KeptField as unknown as typeof Field
const twoDigits = (text: string) => text.slice(0, 2)

enableAutoUnmount(afterEach)

// A stored text may exceed the limit, and shortening it is allowed even if the result is still too
// long: six characters become five, although `maxlength` is 4.
test.each([
  ['a text longer than the limit', { modelValue: '一二三四五六', maxlength: 4 }, '一二三四五', '一二三四五'],
  ['a number with other characters', { modelValue: '0755-86', type: 'digit' as const }, '755-861', '755861'],
  ['nothing', { modelValue: null as unknown as string, formatter: twoDigits }, '123', '12'],
  ['a number', { modelValue: 12.5, type: 'number' as const }, '12.56a', '12.56'],
])('a field that holds %s changes its value only when somebody types', async (_stored, props, typed, taken) => {
  const field = mount(asField, { props })
  const input = field.get('input')
  // Null shows as an empty box. The other values appear unformatted and uncut.
  expect(input.element.value).toBe(String(props.modelValue ?? ''))
  await input.trigger('focus')
  await input.trigger('blur')
  expect(field.emitted('update:modelValue')).toBeUndefined()

  await input.setValue(typed)
  expect(field.emitted('update:modelValue')).toEqual([[taken]])
})

const mobile = { formatter: typedMobile, maxlength: 11 }
const identity = { formatter: typedCode, maxlength: 18 }
const amount = { type: 'number', formatter: typedYuan, maxlength: 8 } as const
const count = { type: 'digit', maxlength: 3 } as const

// The text is cleaned before the limit applies: "+86 138-0013-8001" has 17 characters, but the 11
// digits that remain just fit. A text that is already too long may be replaced by one of at most 4
// characters, but one more character at its end is refused and the six stay.
test.each([
  [mobile, '', '+86 138-0013-8001', '13800138001'],
  [mobile, '13800138002', '0086 138 0013 8001', '13800138001'],
  [mobile, '', '１３８００１３８００１', '13800138001'],
  [mobile, '13800138002', '138001380029', '13800138002'],
  [identity, '', ' 440300 19900101 123x ', '44030019900101123X'],
  [amount, '', '12,50', '12.50'],
  [amount, '', '12。5', '12.5'],
  [amount, '', '￥1,250.005', '1250.00'],
  [amount, '', '1,250元', '1250'],
  [amount, '1', '.', '0.'],
  [count, '', '12.50', '12'],
  [count, '1', '1。5', '1'],
  [count, '', '０12', '12'],
  [{ maxlength: 4 }, '一二三四', '五六七八九', '五六七八'],
  [{ maxlength: 4 }, '一二三四五六', '七八九十甲乙', '七八九十'],
  [{ maxlength: 4 }, '一二三四五六', '一二三四五六七', '一二三四五六'],
  [{ maxlength: 4 }, '哈哈哈哈', '哈哈哈哈哈', '哈哈哈哈'],
])('a field with %o that holds "%s" turns a pasted "%s" into "%s"', async (props, modelValue, pasted, taken) => {
  const field = mount(asField, { props: { ...props, modelValue }, attachTo: document.body })
  const input = field.get('input')
  input.element.focus()
  await input.setValue(pasted)
  expect(input.element.value).toBe(taken)
  // If nothing was emitted, the field must still hold the value that it started with.
  expect(field.emitted('update:modelValue')?.at(-1) ?? [modelValue]).toEqual([taken])
})

test.each([
  [count, '12.50', '12'],
  [count, '1250', '125'],
  [count, '.5', '0'],
  [amount, '1,250.55', '1250.55'],
  [amount, '12.505', '12.50'],
  [mobile, '+8613800138001', '13800138001'],
])('a field with %o turns "%s", typed key by key, into "%s"', async (props, keys, taken) => {
  // The point in "12.50" vanishes from a `count` field at once. The keys after it must still count
  // as decimals, or the result would be 125.
  const field = mount(asField, { props: { ...props, modelValue: '' }, attachTo: document.body })
  const { element } = field.get('input')
  const press = async (key: string) => {
    element.value += key
    element.dispatchEvent(new InputEvent('input', { data: key, inputType: 'insertText', bubbles: true }))
    await field.setProps({ modelValue: field.emitted<[string]>('update:modelValue')?.at(-1)?.[0] ?? '' })
  }
  element.focus()
  for (const key of keys) await press(key)
  expect(element.value).toBe(taken)

  // `useTypedText` remembers the keys typed so far. It must forget them when the whole text is replaced, and when the
  // user leaves the field: otherwise, it would take the last 5 for a decimal and drop it.
  await field.get('input').setValue('125')
  await field.setProps({ modelValue: '125' })
  expect(element.value).toBe('125')
  // Empties the box without an event, so the field is not told that its text is gone.
  element.value = ''
  for (const key of '12.') await press(key)
  // Leaving a number field also drops a point that no digit follows, so "12." ends as 12.
  element.blur()
  await field.setProps({ modelValue: '12' })
  element.focus()
  await press('5')
  expect(element.value).toBe('125')
})

test('a full field refuses another character, wherever the caret is, and keeps its text', async () => {
  const field = mount(asField, { props: { modelValue: '一二三四', maxlength: 4 }, attachTo: document.body })
  const { element } = field.get('input')
  element.focus()
  for (const [caret, taken] of [
    [1, 1],
    [4, 4],
  ] as const) {
    // Puts the box in the state that a browser leaves before the event: with the caret at 1, it
    // reads 一五二三四 and the caret stands at 2. The field must then restore the text and move the
    // caret back to 1.
    element.value = `${'一二三四'.slice(0, caret)}五${'一二三四'.slice(caret)}`
    element.setSelectionRange(caret + 1, caret + 1)
    element.dispatchEvent(new InputEvent('input', { data: '五', bubbles: true }))
    expect([element.value, element.selectionEnd]).toEqual(['一二三四', taken])
  }
})

// The columns are the stored text, the texts typed one after the other, and what the box shows
// after leaving. The last row types a blank and deletes it again, so the trimmed value stays "Ann"
// throughout.
test.each([
  ['Ann Lx', ['Ann L', 'Ann ', 'Ann M'], 'Ann M'],
  ['Ann', [' Ann', ' Anna '], 'Anna'],
  ['Ann', ['Ann ', 'Ann'], 'Ann'],
])('a trimmed field that holds "%s" keeps typed blanks until the user leaves it', async (modelValue, texts, left) => {
  const field = mount(asField, { props: { modelValue, modelModifiers: { trim: true } }, attachTo: document.body })
  const { element } = field.get('input')
  const held = () => field.emitted<[string]>('update:modelValue')?.at(-1)?.[0] ?? modelValue
  element.focus()
  for (const text of texts) {
    await field.get('input').setValue(text)
    await field.setProps({ modelValue: held() })
    // The box keeps its blanks while the value goes without them, even after that value has come
    // back from the parent.
    expect([element.value, held()]).toEqual([text, text.trim()])
  }
  element.blur()
  expect(element.value).toBe(left)

  // Blanks are kept only for a focused box, so a form that is reset from outside really empties
  // it.
  await field.setProps({ modelValue: '' })
  expect(element.value).toBe('')
})

test('typing replaces a preset number; if the box is empty when the user leaves it, the preset comes back', async () => {
  const props = { modelValue: '1', preset: '1', type: 'digit' }
  const field = mount(asField, { props: props as never, attachTo: document.body })
  const input = field.get('input')
  const leave = async () => {
    input.element.blur()
    await field.setProps({ modelValue: field.emitted<[string]>('update:modelValue')?.at(-1)?.[0] ?? '1' })
    return input.element.value
  }
  input.element.focus()
  // Only the box is emptied here. The value is still the preset, so leaving without typing has
  // nothing to emit.
  expect(input.element.value).toBe('')
  expect(await leave()).toBe('1')

  input.element.focus()
  await input.setValue('3')
  expect(await leave()).toBe('3')

  input.element.focus()
  expect(input.element.value).toBe('3')
  // This time the value itself becomes empty, so leaving the field has to emit the preset.
  await input.setValue('')
  await field.setProps({ modelValue: '' })
  expect(await leave()).toBe('1')
})

test('a word typed with an input method is formatted once it is complete, but a stored text never is', async () => {
  const props = { modelValue: '一二三四五', maxlength: 4, showWordLimit: true, formatter: twoDigits }
  const field = mount(asField, { props })
  // The counter shows the real limit, although Vant gets an infinite number for its own cutting.
  expect(field.get('.van-field__word-limit').text()).toBe('5/4')

  const input = field.get('input')
  await input.trigger('compositionstart')
  input.element.value = '一二三四五六'
  // The word is still being composed. Formatting it now would disturb the input method, so nothing
  // may be emitted yet.
  await input.trigger('input')
  expect(field.emitted('update:modelValue')).toBeUndefined()
  await input.trigger('compositionend')
  expect(field.emitted('update:modelValue')).toEqual([['一二']])

  // This text comes from the parent, so neither the formatter nor the limit of 4 touches it.
  await field.setProps({ modelValue: '六五四三二一' })
  expect(input.element.value).toBe('六五四三二一')
})
