import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VardoSlideCode, { type SlideCode } from './VardoSlideCode.vue'

test('the page is told whether the puzzle shows, at the start and whenever it opens', async () => {
  const view = mount(VardoSlideCode)
  const told = () => view.emitted<[SlideCode]>('input')?.map(([{ show }]) => show)
  expect(view.emitted('update:modelValue')).toEqual([[{ yanzheng: false, x: 0, show: false }]])
  view.vm.open()
  await flushPromises()
  expect(told()).toEqual([false, false, true])
})
