/*
 * Checks the booking and resource rules with tables of plain values, without a backend. The
 * current day is passed in as an argument, so the results do not depend on when the tests run.
 * Codes and amounts appear both as numbers and as texts, because the rules must treat the two
 * alike.
 */
import { expect, test } from 'vitest'
import { isCode } from '@/common/codeTable'
import { canCancel, checkInObstacle, hasCode, placesLeft, specText } from './booking'
import { isOffered } from './business'

// In the last row, 2 minus 3 gives -1, which is raised to 0.
test.each([
  [3, 2, 1],
  ['20', '5', 15],
  [0, 0, 0],
  [2, 3, 0],
])('a slot for %s with %s taken has %s places left', (limit, number, left) => {
  expect(placesLeft({ id: '1', value: '', limit, number })).toBe(left)
})

// The third row carries a time late in the day: only its date is compared, so the booking still
// counts as today's.
test.each([
  ['2025-12-31', '预约已过期'],
  ['2026-01-01', ''],
  ['2026-01-01 23:59:00', ''],
  ['2026-01-02', '当前预约还未开始'],
])('on 2026-01-01, checking in a booking for %s gives the error "%s" (empty: none)', (applyDate, obstacle) => {
  expect(checkInObstacle({ applyDate }, '2026-01-01')).toBe(obstacle)
})

// With `payStatus` 2, a `club` booking has a code, but a `common` one depends on its gate alone:
// the fourth row has no gate and so no code.
test.each([
  ['club', { payStatus: '0', signType: 0 }, [false, true]],
  ['club', { payStatus: '1', signType: '0' }, [true, true]],
  ['club', { payStatus: '2', signType: 1 }, [true, false]],
  ['common', { payStatus: '2', signType: 1, allowCancel: '0' }, [false, true]],
  ['common', { payStatus: '2', signType: 2, allowCancel: 0, gate: 1 }, [true, false]],
  ['common', { payStatus: '2', signType: 0, allowCancel: 1, gate: '0' }, [true, false]],
] as const)(
  'in the suit `%s`, for a booking with %j, [has an entry code, can be cancelled] is %j',
  (suit, booking, expected) => {
    // The row is spread last, so that its own values replace the nulls.
    const { gate, allowCancel } = { gate: null, allowCancel: null, ...booking }
    expect([hasCode(suit, booking, gate), canCancel(suit, { ...booking, allowCancel })]).toEqual(expected)
  },
)

// `status` matters only when `bookable` is 1; the third row is on offer although its `status` is
// 0.
test.each([
  [1, 1, true],
  [1, 0, false],
  [2, 0, true],
  [0, 1, false],
])('a resource with `bookable` %i and `status` %i can be booked or bought: %s', (bookable, status, isPossible) => {
  expect(isOffered({ bookable, status })).toBe(isPossible)
})

test('`isCode` does not take a missing code for the code 0', () => {
  // In JavaScript, `Number(null)` and `Number('')` are both 0, so a bare numeric comparison would
  // match them.
  expect([0, '0', null, undefined, ''].map(code => isCode(code, 0))).toEqual([true, true, false, false, false])
})

test('the text of the chosen options leaves out missing ones, and is empty if they are unreadable', () => {
  const groups = [
    { skuItemInfo: [{ itemName: '衬衫' }] },
    { skuItemInfo: null },
    { skuItemInfo: [{ itemName: '加急' }] },
  ]
  // '[{' fails to parse, while 'null' parses to a value without `flatMap`; both errors end in the
  // same empty text.
  expect([JSON.stringify(groups), '[{', 'null'].map(specText)).toEqual(['衬衫/ 加急', '', ''])
})
