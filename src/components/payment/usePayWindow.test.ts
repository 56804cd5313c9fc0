/*
 * Checks how long an order can be paid, first by the plain function and then by the countdown on a
 * page with a faked clock. The countdown case runs twice: the time ends once behind another page
 * and once during a running payment.
 */
import { enableAutoUnmount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { timeText } from '@/common/dates'
import { goBack } from '@/platform'
import { inPage } from '../../../test/inPage'
import { openPage } from '../../../test/madeUpPages'
import type { Payment } from './usePayChoice'
import { isInPayWindow, usePayWindow } from './usePayWindow'

const created = new Date(2026, 10, 26, 9, 0, 0)

enableAutoUnmount(afterEach)
afterEach(() => void vi.useRealTimers())

test('an order can be paid for 30 minutes, and always if its creation time is unknown', () => {
  // 1,800,999 ms round down to 1,800,000, which leaves exactly 0 and still counts; 1,801,000
  // leaves -1000.
  const isIn = (passed: number) => isInPayWindow(timeText(created), created.getTime() + passed)
  expect([isIn(1_800_999), isIn(1_801_000), isInPayWindow(null)]).toEqual([true, false, true])
})

const payment = reactive({ isBusy: false })
const hold = (isBusy: boolean) => Object.assign(payment, { isBusy })

test.each([
  ['the page is on top again', () => openPage('/other'), () => goBack()],
  ['the running payment has ended', () => hold(true), () => hold(false)],
])('the user is told that the time to pay is over, but not before %s', async (_, cover, uncover) => {
  const over = vi.fn()
  // Starts 10 s before the end, so the 12 s below pass it while `over` still has to wait.
  vi.useFakeTimers({ now: created.getTime() + 1_790_000, toFake: ['Date', 'setInterval', 'clearInterval'] })
  let left!: ReturnType<typeof usePayWindow>
  await inPage(() => {
    left = usePayWindow(() => timeText(created), payment as Payment, over)
  })
  expect(left.clock).toBe('00:00:10')
  await cover()
  await vi.advanceTimersByTimeAsync(12_000)
  expect([left.clock, over.mock.calls.length]).toEqual(['00:00:00', 0])
  await uncover()
  await vi.advanceTimersByTimeAsync(2000)
  expect(over).toHaveBeenCalledOnce()
})
