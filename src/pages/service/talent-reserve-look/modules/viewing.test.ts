/*
 * Checks which days the viewing calendar offers, how it marks them, and why a day is refused when
 * the newest counts arrive. All tests share one estate with room for five people a day, and a
 * clock fixed in a time zone behind UTC. Single tests change the time or the estate's dates.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { TalentArea } from '@/api/talentArea'
import { dayMarks, dayObstacle } from './viewing'

const area: TalentArea = {
  id: '1',
  areaName: '人才公寓',
  cover: null,
  beginTime: '2026-03-01',
  endTime: '2026-03-15',
  maxPeople: '5',
  dayStr: '2026-03-10,2026-03-14',
  note: null,
  isOpen: 0,
}

beforeEach(() => {
  // Test west of Greenwich, where a day that is wrongly read as UTC becomes the day before.
  vi.stubEnv('TZ', 'America/Los_Angeles')
  // A Friday, half an hour before the last slot ends, so today is still offered.
  vi.useFakeTimers({ now: new Date(2026, 2, 6, 16, 30) })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

// Four bookings leave 5 - 4 = 1 place; seven give 0, not -2. 14 March is a Saturday as well as a
// listed holiday, and the holiday decides the message.
test.each([
  ['2026-03-06', '可约5', true],
  ['2026-03-07', '休', '周六不支持预约，请您选择其他日期'],
  ['2026-03-08', '休', '周天不支持预约，请您选择其他日期'],
  ['2026-03-09', '可约1', true],
  ['2026-03-10', '休', '节假日不支持预约，请您选择其他日期'],
  ['2026-03-11', '可约0', '预约人数已满'],
  ['2026-03-14', '休', '节假日不支持预约，请您选择其他日期'],
])('the calendar marks %s with "%s"; whether the day can be booked, or why not: %s', (day, shown, verdict) => {
  const { info, data } = dayMarks(area, { '2026-03-09': 4, '2026-03-11': 7 }).find(({ date }) => date === day)!
  expect([info, data.enableReserve || data.msg]).toEqual([shown, verdict])
})

test('a day can be booked until its last slot ends', () => {
  // At exactly 17:00 the last slot counts as over, so the calendar starts tomorrow.
  vi.setSystemTime(new Date(2026, 2, 6, 17))
  expect(dayMarks(area, null)[0].date).toBe('2026-03-07')
})

test.each([
  [{}, '2026-03-06'],
  [{ beginTime: '2026-03-12' }, '2026-03-12'],
  [{ endTime: '2026-03-05' }, undefined],
])('with the changed dates %o, the calendar begins on the first offered day that is not over: %s', (change, first) => {
  expect(dayMarks({ ...area, ...change }, null).at(0)?.date).toBe(first)
})

// The user's own booking is checked before the total. The fifth booking fills the day, because the
// limit itself already refuses.
test.each([
  [0, 4, undefined],
  [0, 5, '预约人数已满'],
  [1, 1, '已有预约记录'],
])('a day with %i bookings by this user, %i by all, is refused: %s', (alreadyReserveCount, dateTotalCount, title) => {
  expect(dayObstacle(area, '2026-03-09', { alreadyReserveCount, dateTotalCount })?.title).toBe(title)
})
