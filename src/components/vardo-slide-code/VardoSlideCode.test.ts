import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VardoSlideCode, { type SlideCode } from './VardoSlideCode.vue'

test('the page is told at the start that the puzzle is hidden, and later that the puzzle has opened', async () => {
  const view = mount(VardoSlideCode)
  const told = () => view.emitted<[SlideCode]>('input')?.map(([{ show }]) => show)
  expect(view.emitted('update:modelValue')).toEqual([[{ yanzheng: false, x: 0, show: false }]])
  view.vm.open()
  await flushPromises()
  expect(told()).toEqual([false, false, true])
})
