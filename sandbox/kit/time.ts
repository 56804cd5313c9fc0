import { addDays, subMinutes } from 'date-fns'
import { dayText, timeText } from '@/common/dates'

/** "yyyy-MM-dd HH:mm:ss". */
export const now = () => timeText(new Date())

export const minutesAgo = (minutes: number) => timeText(subMinutes(new Date(), minutes))

/** "yyyy-MM-dd", so many days from today. */
export const day = (days = 0) => dayText(addDays(new Date(), days))

/** A time of day, so many days from today: `at(-1, '09:30')`. */
export const at = (days: number, time: string) => `${day(days)} ${time}:00`
