import { addDays, subMinutes } from 'date-fns'
import { dayText, timeText } from '@/common/dates'

/** "yyyy-MM-dd HH:mm:ss". */
export const now = () => timeText(new Date())

export const minutesAgo = (minutes: number) => timeText(subMinutes(new Date(), minutes))

/** "yyyy-MM-dd", so many days from today. */
export const day = (days = 0) => dayText(addDays(new Date(), days))

/** A time of day, so many days from today: `at(-1, '09:30')`. */
export const at = (days: number, time: string) => `${day(days)} ${time}:00`

/** Today and the days after it. */
export const nextDays = (count: number) => Array.from({ length: count }, (_, days) => day(days))

/**
 * When somebody applied for a visit or booking that is `days` from today: the day before it, but never later than
 * yesterday.
 */
export const filedFor = (days: number, time: string) => at(Math.min(days, 0) - 1, time)

/** For samples that must lie in the past: 0 (today) if that time of day has passed, otherwise -1 (yesterday). */
export const lastDayAt = (time: string) => (at(0, time) <= now() ? 0 : -1)

/** The last moment at which the clock showed this time, today or yesterday. */
export const lately = (time: string) => at(lastDayAt(time), time)
