import { flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import DateTimeField from './DateTimeField.vue'

afterEach(() => void vi.useRealTimers())

test('a field on a page that is open since yesterday offers the present time', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 5, 23, 30) })
  const field = mount(DateTimeField, { props: { kind: 'time' }, attachTo: document.body })
  vi.setSystemTime(new Date(2026, 0, 6, 8, 20))
  await field.setProps({ open: true })
  await flushPromises()
  document.querySelector<HTMLElement>('.van-picker__confirm')!.click()
  await flushPromises()
  expect(field.emitted('confirm')).toEqual([['08:20']])
  field.unmount()
})
