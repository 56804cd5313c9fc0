/*
 * Checks the rules for booking time slots: which ticked slots form an unbroken run, which error a
 * choice gives, and when a booking is early, open or over.
 */
import { expect, test } from 'vitest'
import { isAhead, isOver } from './records'
import { firstRun, slotFault, spanOf } from './slots'

/**
 * Matching instead of splitting makes an empty text give no slots.
 */
const slots = (text: string) =>
  (text.match(/\S+/g) ?? []).map(value => {
    const [beginTime, endTime] = value.split('-')
    return { value, beginTime, endTime, disabled: false }
  })

test.each([
  ['09:30-10:00 09:00-09:30', '09:00-10:00'],
  ['09:00-09:30 09:30-10:00 10:30-11:00', '09:00-10:00'],
  ['09:00-09:30 09:30-10:00 08:00-08:30', '08:00-08:30'],
  ['09:00-09:30 10:00-10:30', '09:00-09:30'],
])('of the ticked slots %s only those up to the first gap stay: %s', (ticked, kept) => {
  expect(spanOf(firstRun(slots(ticked))).text).toBe(kept)
})

// The far-off years keep the outcome independent of today. A quota of 60 minutes admits exactly 60
// but not 61, and a gap is reported before a quota of 0.
test.each([
  ['', '2099-05-10', 60, '请选择预约时间段'],
  ['09:00-10:00 10:30-11:00', '2099-05-10', 0, '选中的时间不连续'],
  ['09:30-10:00 09:00-09:30', '2099-05-10', 60, undefined],
  ['09:00-10:01', '2099-05-10', 60, '可预订时长不足'],
  ['09:00-10:00', '2020-05-10', 60, '所选时间段已过'],
])('the slots "%s" on %s, with a remaining quota of %i minutes, give the error: %s', (chosen, day, left, title) => {
  expect(slotFault(slots(chosen), day, left)?.title).toBe(title)
})

test.each([
  ['09:29', 'early'],
  ['09:30', 'open'],
  ['10:59', 'open'],
  ['11:00', 'over'],
])('a booking from 10:00 to 11:00, with entry from 09:30 on, counts at %s as "%s"', (time, state) => {
  const booking = { startTime: '2026-05-10 10:00:00', endTime: '2026-05-10 11:00:00' }
  const now = Date.parse(`2026-05-10T${time}`)
  // Both limits are exact: at 09:30 the booking is no longer ahead by more than 30 minutes, and at
  // 11:00 it is already over.
  expect((isAhead(booking, 30, now) && 'early') || (isOver(booking, now) && 'over') || 'open').toBe(state)
})
