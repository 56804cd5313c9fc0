import { addDays, addMonths, endOfMonth } from 'date-fns'
import { dayText, getToday } from '@/common/dates'

export const todayToTomorrow = () => ({ start: getToday(), end: dayText(addDays(new Date(), 1)) })

/** The bounds of a calendar of this month and the next twelve. */
export const thirteenMonths = () => ({ min: getToday(), max: endOfMonth(addMonths(new Date(), 12)) })
