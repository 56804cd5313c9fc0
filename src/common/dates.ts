import { addDays, lightFormat } from 'date-fns'

/** A date text, or the milliseconds since 1970, which some backends send. */
type DateText = string | number | null | undefined

const dateForm = /^(\d{4})[-/](\d{1,2})[-/](\d{1,2})(?:[ T]([01]?\d|2[0-3]):([0-5]\d)(?::([0-5]\d)(?:\.\d+)?)?)?$/
const tokens = /yyyy|MM|dd|HH|mm|ss/g

/**
 * Reads "yyyy-MM-dd" or "yyyy/M/d", with or without a time of day, as local time, and 13 digits as milliseconds since
 * 1970. Undefined for any other text, and for a day that does not exist, such as "2024-02-30".
 */
export function readTime(text: DateText): Date | undefined {
  const trimmed = String(text ?? '').trim()
  if (/^\d{13}$/.test(trimmed)) return new Date(Number(trimmed))
  const parts = dateForm.exec(trimmed)
  if (!parts) return undefined
  const [year, month, day, hour, minute, second] = parts.slice(1).map(part => Number(part ?? 0))
  const time = new Date(year, month - 1, day, hour, minute, second)
  const exists = time.getFullYear() === year && time.getMonth() === month - 1 && time.getDate() === day
  return exists ? time : undefined
}

export const dayText = (time: Date) => lightFormat(time, 'yyyy-MM-dd')
export const timeText = (time: Date) => lightFormat(time, 'yyyy-MM-dd HH:mm:ss')

export const getToday = () => dayText(new Date())
export const getCurrentDatetime = () => timeText(new Date())
export const gethours = () => lightFormat(new Date(), 'HH:mm')

/**
 * Writes a date in another pattern: yyyy, MM, dd, HH, mm and ss in it are replaced. A text that is no date stays as it
 * is.
 */
export function formatDatetime(text: DateText, pattern: string): string {
  if (!text) return ''
  const time = readTime(text)
  return time ? pattern.replace(tokens, token => lightFormat(time, token)) : String(text)
}

export const date2Day = (text: DateText) => formatDatetime(text, 'yyyy-MM-dd')

/** Some backends send a day as "yyyy-MM-dd 00:00:00": removes the time from it. Any other text stays as it is. */
export const withoutMidnight = (text: DateText) => String(text ?? '').replace(/^(\d{4}-\d\d-\d\d) 00:00:00$/, '$1')

/**
 * The time in milliseconds since 1970, or NaN if the text is no date. Without a text it is 0, so that an activity
 * without an `endTime` counts as over.
 */
export const str2Time = (text: DateText) => (text ? (readTime(text)?.getTime() ?? NaN) : 0)

/** True if `a` is at or before `b`; false if either is no date. */
export function dateCompare(a: DateText, b: DateText): boolean {
  const [first, second] = [readTime(a), readTime(b)]
  return !!first && !!second && first <= second
}

export function isPast(text: DateText, now = new Date()): boolean {
  const time = readTime(text)
  return !!time && time <= now
}

export const compareToday = (text: DateText) => isPast(text)

/** Every day from `start` to `end`, both included. */
export function getDayAll(start: DateText, end: DateText): string[] {
  const [first, last] = [readTime(start), readTime(end)]
  const days: string[] = []
  if (!first || !last) return days
  for (let day = first; day <= last; day = addDays(day, 1)) days.push(dayText(day))
  return days
}

/** "2021-03-05" becomes "2021-3-5". */
export const dislodgeZero = (text: string) =>
  text
    .split('-')
    .map(part => part.replace(/^0/, ''))
    .join('-')
