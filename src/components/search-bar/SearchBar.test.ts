/*
 * Types into the search bar, or taps its button, and reads the `search` events that it emits.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import SearchBar from './SearchBar.vue'

test.each([
  [{}, undefined],
  [{ whenCleared: true }, ['']],
  [{ whenCleared: true, shortest: 2 }, ['']],
  [{ live: true, whenCleared: true }, ['云', '']],
])('a change of the text starts a search only if an option says so: %j', async (props, searches) => {
  const box = mount(SearchBar, {
    props: { ...props, modelValue: '', 'onUpdate:modelValue': (modelValue: string) => box.setProps({ modelValue }) },
  })
  // Two changes, to one character and back to nothing. `whenCleared` reports only the second, even
  // with `shortest: 2`; without options no event is emitted, hence `undefined`.
  for (const text of ['云', '']) await box.find('input').setValue(text)
  expect(box.emitted('search')?.flat()).toEqual(searches)
})

test('blanks around a text are not searched for, and do not count against its limit', async () => {
  const box = mount(SearchBar, { props: { maxlength: 4, action: '搜索' } })
  // Without the leading blanks, five characters remain, and the limit of four cuts off 栋. The
  // blank in the middle counts.
  await box.find('input').setValue('  云谷 2栋')
  await box.find('button').trigger('click')
  await box.find('input').setValue('云谷 ')
  await box.find('button').trigger('click')
  expect(box.emitted('search')).toEqual([['云谷 2'], ['云谷']])
})
