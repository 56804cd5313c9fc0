/*
 * Checks what an activity's card says, why a sign-up is impossible and when the check-in code is
 * shown. Every case passes a fixed `now`, so the results don't depend on the clock.
 */
import { expect, it } from 'vitest'
import type { ParkActivity } from '@/api/activity'
import { str2Time } from '@/common/dates'
import { activityLook, isDuringDate, signUpObstacle } from './activity'

const at = (time: string) => `2026-05-20 ${time}`
const activity = (fields: Partial<ParkActivity>) =>
  ({ releaseTime: at('08:00'), endTime: at('12:00'), ...fields }) as ParkActivity

// If several obstacles apply, the first in the order ended, signed up, no sign-up needed, full is
// named. A `maxApply` of 0 sets no limit, so 20 of 0 is not full.
it.each<[Partial<ParkActivity>, string, string]>([
  [{}, '报名中', ''],
  [{ isSign: '0', applyCount: 19, maxApply: 20 }, '报名中', ''],
  [{ applyCount: 20, maxApply: 0 }, '报名中', ''],
  [{ applyCount: 20, maxApply: 20 }, '报名中', '已满员'],
  [{ isSign: '1' }, '报名中', '无需报名'],
  [{ isSign: 'yes' }, '报名中', '无需报名'],
  [{ isApply: 1, applyCount: 20, maxApply: 20 }, '已报名', '已报名'],
  [{ isApply: 1, endTime: at('09:59:59') }, '已结束', '报名已结束'],
  [{ endTime: null }, '已结束', '报名已结束'],
])('an activity with %o is listed as %s; why nobody can sign up: "%s"', (fields, status, obstacle) => {
  const now = str2Time(at('10:00'))
  expect(activityLook(activity(fields), now).status).toBe(status)
  expect(signUpObstacle(activity(fields), now)).toBe(obstacle)
})

const event = { onTime: at('14:00'), outTime: at('16:00') }

// Both ends count as within the period. The last case has complete event times but is still false,
// because both sign-up times are missing.
it.each<[Partial<ParkActivity>, string, boolean]>([
  [event, '13:59:59', false],
  [event, '14:00', true],
  [event, '16:00', true],
  [event, '16:00:01', false],
  [{}, '10:00', true],
  [{ releaseTime: null }, '10:00', false],
  [{ endTime: null }, '10:00', false],
  [{ ...event, releaseTime: null, endTime: null }, '15:00', false],
])('an activity with %o shows the check-in code at %s: %s', (fields, time, isShown) => {
  expect(isDuringDate(activity(fields), str2Time(at(time)))).toBe(isShown)
})
