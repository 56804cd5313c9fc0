/*
 * Checks which time the wheels offer when they open, and when a time that has passed is refused.
 * Each test sets a fake clock before it mounts the field. A field whose wheels get confirmed is
 * attached to the document and unmounted at the end, since `takeOffer` presses the first confirm
 * button in the whole document.
 */
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import DateTimeField from './DateTimeField.vue'

afterEach(() => void vi.useRealTimers())

/** Opens the wheels and confirms them as they are; returns what the field has emitted. */
async function takeOffer(field: VueWrapper) {
  await field.setProps({ open: true })
  await flushPromises()
  document.querySelector<HTMLElement>('.van-picker__confirm')!.click()
  await flushPromises()
  return field.emitted('confirm')
}

test('on a page that has been open since yesterday, a field offers the present time', async () => {
  // Fakes `Date` alone, so that timers still run while the test waits. Months count from 0: this
  // is 5 January.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 5, 23, 30) })
  const field = mount(DateTimeField, { props: { kind: 'time' }, attachTo: document.body })
  // The clock moves on after mounting, so an offer worked out at mount would still be 23:30.
  vi.setSystemTime(new Date(2026, 0, 6, 8, 20))
  expect(await takeOffer(field)).toEqual([['08:20']])
  field.unmount()
})

test('if the chosen time of a `future` field has passed, the wheels first show `start`', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 6, 8, 20) })
  const props = { kind: 'minute', future: true, modelValue: '2026-01-05 18:00', start: new Date(2026, 0, 6, 9, 20) }
  const field = mount(DateTimeField, { props: props as never, attachTo: document.body })
  expect(await takeOffer(field)).toEqual([['2026-01-06 09:20']])
  field.unmount()
})

// The end lies an hour after the beginning, or after the present time, 08:20, if there is none. An
// hour after 23:30 would fall on the next day, so the offer stops at 23:59.
test.each([
  ['', '09:20'],
  ['18:00', '19:00'],
  ['23:30', '23:59'],
])('for a span that begins at "%s", the wheels offer %s as its end', async (after, end) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 6, 8, 20) })
  const field = mount(DateTimeField, { props: { kind: 'time', after }, attachTo: document.body })
  expect(await takeOffer(field)).toEqual([[end]])
  field.unmount()
})

test('a time that has passed is refused, but not in the minutes that it takes to fill in the form', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 0, 5, 23, 30) })
  const field = mount(DateTimeField, { props: { kind: 'minute', future: true, modelValue: '2026-01-05 23:32' } })
  const messageAt = async (...time: [day: number, hour: number, minute: number]) => {
    vi.setSystemTime(new Date(2026, 0, ...time))
    await field.setProps({ open: true })
    await field.setProps({ open: false })
    await flushPromises()
    return field.find('.van-field__error-message').exists()
  }
  // The value 23:32 is three minutes old here and passes. At 08:00 the next day it is over eight
  // hours old.
  expect(await messageAt(5, 23, 35)).toBe(false)
  expect(await messageAt(6, 8, 0)).toBe(true)
  field.unmount()
})
