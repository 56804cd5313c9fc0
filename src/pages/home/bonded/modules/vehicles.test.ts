/*
 * Checks the days on which a filing may end, and the label of a reservation whose status is
 * unknown.
 */
import { expect, test } from 'vitest'
import { dayText } from '@/common/dates'
import { endRange } from '../registered-record/modules/filing'
import { reservationStatus } from './vehicles'

test.each([
  ['', '2026-03-15', '2027-12-31'],
  ['2027-02-01', '2027-02-01', '2027-12-31'],
  ['2026-12-31', '2026-12-31', '2026-12-31'],
])('a filing that starts on "%s" may end from %s to %s', (begin, first, last) => {
  // Half past midnight is the start of the day's range, not the day before. Without a start day,
  // the range runs to the end of the next year.
  const { min, max } = endRange(new Date(2026, 2, 15, 0, 30), begin)
  expect([min, max].map(dayText)).toEqual([first, last])
})

test('a reservation with an unknown status reads "待审核"', () => {
  // Numbers and strings must read alike: 0 and "1" are both known codes.
  const labels = [null, '9', 0, '1', 2].map(code => reservationStatus(code).label)
  expect(labels).toEqual(['待审核', '待审核', '待审核', '已通过', '已拒绝'])
})
