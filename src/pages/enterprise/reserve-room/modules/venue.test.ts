import { expect, test } from 'vitest'
import { canAddPlan, canCancel, hasDoorCode, isSuspended, needsOf, remainTimeOf, reservationState } from './venue'

test.each([
  ['2026-05-10', '2026-05-23', true],
  ['2026-05-10', '2026-05-22', false],
  ['2026-05-11', '2026-05-30', false],
  ['2026-05-30', '2026-05-01', false],
  ['2026-05-01', null, false],
])('on 10 May, a closure from %s to %s covers all 14 bookable days: %s', (suspendBeginDate, suspendEndDate, blocks) => {
  expect(isSuspended({ suspendBeginDate, suspendEndDate }, new Date(2026, 4, 10, 23, 59))).toBe(blocks)
})

const approved = {
  startTime: '2026-05-10 10:00:00',
  endTime: '2026-05-10 11:00:00',
  approvalType: 2,
  bookStatus: 1,
  cancelTime: 30,
  isActivity: '2',
  doorStatus: 1,
  supplierDev: 'door',
}

test.each([
  [{}, '09:29', '未开始 cancel plan door'],
  [{}, '09:30', '未开始 plan door'],
  [{}, '10:00', '进行中 door'],
  [{}, '11:00', '进行中 door'],
  [{}, '11:01', '已结束'],
  [{ cancelTime: null, isActivity: '1', supplierDev: '' }, '09:59', '未开始 cancel'],
  [{ approvalType: 1 }, '09:00', '审批中 cancel plan'],
  [{ approvalType: 1 }, '10:00', '已过期'],
  [{ approvalType: 3 }, '09:00', '已拒绝 cancel'],
  [{ approvalType: 3, bookStatus: 2 }, '09:00', '已拒绝'],
  [{ bookStatus: 2 }, '09:00', '已取消'],
])('a booking from 10:00 to 11:00 with %o shows at %s this state and these buttons: %s', (change, time, expected) => {
  const booking = { ...approved, ...change }
  const now = new Date(`2026-05-10T${time}`).getTime()
  const offers = Object.entries({ cancel: canCancel, plan: canAddPlan, door: hasDoorCode }).filter(([, has]) =>
    has(booking, now),
  )
  expect([reservationState(booking, now).label, ...offers.map(([name]) => name)].join(' ')).toBe(expected)
})

test('only a quota with status 0 limits how many minutes can be booked, and never to less than 0', () => {
  const quotas = [{ status: 0, remain: 60 }, { status: 0, remain: -30 }, { status: 1, remain: 0 }, undefined]
  expect(quotas.map(remainTimeOf)).toEqual([60, 0, 44640, 44640])
})

test('a venue offers the equipment on its list, maybe none; without a readable list, the usual four items', () => {
  expect(['[]', '["茶歇"]', null, '[broken'].map(text => needsOf(text).length)).toEqual([0, 1, 4, 4])
})
