/*
 * Checks how an order's raw codes and times become a label, a right to cancel, a kind of QR code
 * and a place in time. Each table row gives one order and the expected outcome. The moment is
 * passed in wherever it matters, so no clock is faked.
 */
import { expect, test } from 'vitest'
import { adminMayCancel, codeKindOf, isCutShort, isOver, isReadyForScan, orderStatus, userMayCancel } from './parkOrder'

// The unpaid check comes before the status: status 2 alone would give 待使用. Status 9 has no entry,
// so the second argument becomes the label.
test.each([
  [2, 0, '待付款'],
  [-1, 2, '系统取消'],
  [6, null, '已完成'],
  [9, 1, '未知'],
])('an order with status %s and payment status %s shows as "%s"', (status, payStatus, label) => {
  expect(orderStatus({ status, payStatus }, '未知').label).toBe(label)
})

// The limit is inclusive: at exactly 09:00:00 the user may still cancel, one second past it not.
// Without a limit only the administrator can, and status 3 bars both.
test.each([
  [2, '2030-05-10 09:00:00', true, true],
  [0, '2030-05-10 08:59:59', false, true],
  [1, null, false, true],
  [3, '2030-05-11 09:00:00', false, false],
])(
  'at 9:00, with status %s and the time limit %s, the user can cancel: %s, the administrator: %s',
  (status, lastCancelTime, ...may) => {
    const line = { status, lastCancelTime }
    expect([userMayCancel(line, new Date(2030, 4, 10, 9).getTime()), adminMayCancel(line)]).toEqual(may)
  },
)

// `isUse` 1 hides the code whatever the status, also when it arrives as the string "1".
test.each([
  [1, 0, 'write-off'],
  [1, 1, undefined],
  [2, null, 'door'],
  [2, '1', undefined],
  [7, 0, undefined],
])('an order with status %j and `isUse` %j shows this kind of QR code: %s', (status, isUse, kind) => {
  expect(codeKindOf({ status, isUse: isUse as number })).toBe(kind)
})

test.each([
  [1, 1, true],
  [1, null, true],
  [1, 0, false],
  [2, 1, false],
])('an order with status %j and payment status %j can be checked in by a scan: %s', (status, payStatus, isPossible) => {
  expect(isReadyForScan({ status, payStatus })).toBe(isPossible)
})

// A period includes its beginning but not its end: at 10:00 it is over.
test.each([
  ['08:59', false, false],
  ['09:00', true, false],
  ['10:00', false, true],
])('at %s, an order for 9:00 to 10:00 is running: %s, has ended: %s', (time, ...expected) => {
  const hour = { beginTime: '2030-05-10 09:00:00', endTime: '2030-05-10 10:00:00' }
  const now = new Date(`2030-05-10T${time}`)
  expect([isCutShort([hour], now), isOver([hour], now)]).toEqual(expected)
  const next = { beginTime: '2030-05-10 10:00:00', endTime: '2030-05-10 11:00:00' }
  // A second period rules out "cut short", and the order now ends at 11:00.
  expect([isCutShort([hour, next], now), isOver([hour, next], now)]).toEqual([false, false])
})
