import { addDays, subMinutes } from 'date-fns'
import { dayText, timeText } from '@/common/dates'

/** The current time as "yyyy-MM-dd HH:mm:ss". */
export const now = () => timeText(new Date())

export const minutesAgo = (minutes: number) => timeText(subMinutes(new Date(), minutes))

/** The day that is `days` from today, as "yyyy-MM-dd". */
export const day = (days = 0) => dayText(addDays(new Date(), days))

/** A time on the day that is `days` from today: `at(-1, '09:30')` is half past nine yesterday. */
export const at = (days: number, time: string) => `${day(days)} ${time}:00`

/** Today and the days after it, `count` days in all. */
export const nextDays = (count: number) => Array.from({ length: count }, (_, days) => day(days))

/**
 * When somebody applied for a visit or booking that is `days` from today: yesterday if it is still to come, otherwise
 * the day before it.
 */
export const filedFor = (days: number, time: string) => at(Math.min(days, 0) - 1, time)

/**
 * The latest day on which `time` has already passed: 0 is today, -1 yesterday. For samples that must lie in the past.
 */
export const lastDayAt = (time: string) => (at(0, time) <= now() ? 0 : -1)

/** The last moment at which the clock showed this time, today or yesterday. */
export const lately = (time: string) => at(lastDayAt(time), time)
