/*
 * Checks validity just before and after the present; the ends are computed from the clock, so the
 * rows do not go stale.
 */
import { expect, test } from 'vitest'
import { timeText } from '@/common/dates'
import { isValid } from './validity'

const inMinutes = (count: number) => timeText(new Date(Date.now() + count * 60_000))

// Dates with slashes must read like those with dashes.
test.each([
  [inMinutes(1), true],
  [inMinutes(1).replaceAll('-', '/'), true],
  [inMinutes(-1), false],
  ['', false],
  [null, false],
  ['明天', false],
])('an invitation until "%s" is valid: %s', (endTime, valid) => {
  expect(isValid({ endTime: endTime as string })).toBe(valid)
})
