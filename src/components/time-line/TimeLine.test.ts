/*
 * Mounts the bar under a fake clock and checks that its past part widens without new props.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import TimeLine from './TimeLine.vue'

test('the part of the bar for the time that has passed grows while the page is open', async () => {
  vi.useFakeTimers({ now: new Date('2026-11-26T09:00') })
  const view = mount(TimeLine, { props: { startDateTime: '2026-11-26 08:00', endDateTime: '2026-11-26 18:00' } })
  const passed = () => view.find<HTMLElement>('.bar span').element.style.width
  expect(passed()).toBe('10%')
  // At 09:00, one of ten hours has passed; at 12:00, four have.
  await vi.advanceTimersByTimeAsync(3 * 3_600_000)
  expect(passed()).toBe('40%')
})
