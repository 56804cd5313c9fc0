import { expect, it } from 'vitest'
import type { ParkActivity } from '@/api/activity'
import { str2Time } from '@/common/dates'
import { activityLook, isDuringDate, isShowButton } from './activity'

const at = (time: string) => `2026-05-20 ${time}`
const activity = (fields: Partial<ParkActivity>) =>
  ({ releaseTime: at('08:00'), endTime: at('12:00'), ...fields }) as ParkActivity

it.each<[Partial<ParkActivity>, string, boolean]>([
  [{}, '报名中', true],
  [{ isSign: '0' }, '报名中', true],
  [{ isSign: '1' }, '报名中', false],
  [{ isSign: 'yes' }, '报名中', false],
  [{ isApply: 1 }, '已报名', false],
  [{ isApply: 1, endTime: at('09:59:59') }, '已结束', false],
  [{ endTime: null }, '已结束', false],
])('an activity with %o is listed as %s, and takes a sign-up: %s', (fields, status, takesSignUp) => {
  const now = str2Time(at('10:00'))
  expect(activityLook(activity(fields), now).status).toBe(status)
  expect(isShowButton(activity(fields), now)).toBe(takesSignUp)
})

const event = { onTime: at('14:00'), outTime: at('16:00') }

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
