/*
 * Checks how dates are read, compared, listed and written. Expected values are built from local
 * `Date` parts, so the tests that run per zone hold in whichever zone is stubbed. The last test
 * fixes the clock instead, and the hook after each test undoes both.
 */
import { afterEach, describe, expect, it, vi } from 'vitest'
import * as dates from './dates'

afterEach(() => {
  vi.unstubAllEnvs()
  vi.useRealTimers()
})

describe.each(['Asia/Shanghai', 'America/Los_Angeles'])('dates in %s', zone => {
  it('reads dates and times as local time, and writes the local day', () => {
    vi.stubEnv('TZ', zone)
    expect(dates.readTime('2024-02-29')).toEqual(new Date(2024, 1, 29))
    expect(dates.readTime('2024-02-29 23:05')).toEqual(new Date(2024, 1, 29, 23, 5))
    const moment = new Date(2024, 1, 9, 8, 5, 7)
    // The last two are 13 digits, read as milliseconds; the fraction `.0` is matched but dropped.
    for (const sent of ['2024/2/9 08:05:07', '2024-02-09 08:05:07.0', moment.getTime(), String(moment.getTime())])
      expect(dates.readTime(sent)).toEqual(moment)
    // In Shanghai this moment is still 31 December in UTC, so a day taken from UTC would fail.
    expect(dates.dayText(new Date(2024, 0, 1, 0, 30))).toBe('2024-01-01')
  })

  it('lists every day once, over a leap day and the change to summer time', () => {
    vi.stubEnv('TZ', zone)
    expect(dates.getDayAll('2024-02-27', '2024-03-01')).toEqual([
      '2024-02-27',
      '2024-02-28',
      '2024-02-29',
      '2024-03-01',
    ])
    // Los Angeles has a day of 23 hours on 10 March and one of 25 on 3 November. Steps of 24 hours
    // would overshoot 11 March and leave it out, and would list 3 November twice, at 00:00 and at
    // 23:00.
    expect(dates.getDayAll('2024-03-09', '2024-03-11')).toEqual(['2024-03-09', '2024-03-10', '2024-03-11'])
    expect(dates.getDayAll('2024-11-02', '2024-11-04')).toEqual(['2024-11-02', '2024-11-03', '2024-11-04'])
    expect(dates.getDayAll('2024-03-01', '2024-03-01')).toEqual(['2024-03-01'])
    expect(dates.getDayAll('2024-03-02', '2024-03-01')).toEqual([])
  })
})

// `Date` rolls 2024-02-30 over to 1 March; `readTime` refuses it because the month no longer
// matches.
it.each(['', null, undefined, 'soon', 7, '2024-02-30', '2024-13-01', '2024-01-01 25:00', '2024-01-01 10'])(
  'does not read %j as a date',
  text => {
    expect(dates.readTime(text)).toBeUndefined()
    expect(dates.isPast(text)).toBe(false)
    expect(dates.dateCompare(text, '2024-01-01')).toBe(false)
    expect(dates.getDayAll('2024-01-01', text)).toEqual([])
  },
)

it('shows a date text in another pattern', () => {
  expect(dates.formatDatetime('2023-07-04 09:05:03', 'MM/dd HH:mm')).toBe('07/04 09:05')
  // A single `M` is no token, so it stays.
  expect(dates.formatDatetime('2023-07-04 09:05:03', 'yyyy年M月 ss')).toBe('2023年M月 03')
  expect(dates.formatDatetime('2023-07-04', '')).toBe('')
  expect(dates.formatDatetime('', 'MM/dd')).toBe('')
  expect(dates.formatDatetime('soon', 'MM/dd')).toBe('soon')
  expect(dates.withoutMidnight('2023-07-04 00:00:00')).toBe('2023-07-04')
  expect(dates.withoutMidnight('2023-07-04 09:00:00')).toBe('2023-07-04 09:00:00')
  expect(dates.dislodgeZero('2021-03-05')).toBe('2021-3-5')
  expect(dates.dislodgeZero('2021-10-00')).toBe('2021-10-0')
})

it('writes the present time, and tells whether a date text is past', () => {
  vi.useFakeTimers({ now: new Date(2024, 4, 6, 7, 8, 9) })
  expect(dates.getCurrentDatetime()).toBe('2024-05-06 07:08:09')
  expect(dates.gethours()).toBe('07:08')
  expect(dates.compareToday(dates.getToday())).toBe(true)
  expect(dates.compareToday('2024-05-06 07:08:09')).toBe(true)
  expect(dates.compareToday('2024-05-06 07:08:10')).toBe(false)
  // Without a text the result is 0, long before the faked present; "soon" gives NaN, and `<` with
  // NaN is false.
  expect(dates.str2Time('') < Date.now()).toBe(true)
  expect(dates.str2Time('soon') < Date.now()).toBe(false)
  expect(dates.str2Time('2024-05-06 07:08:10')).toBe(Date.now() + 1000)
})
