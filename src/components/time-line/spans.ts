import { startOfHour } from 'date-fns'
import { readTime } from '@/common/dates'

export interface Span {
  /** The distance from the bar's left end, in percent of the bar. */
  left: number
  /** The span's length, in percent of the bar. */
  width: number
}

type Text = string | null | undefined

const hour = 3_600_000
/**
 * What the bar for a day's opening hours shows: the hours of its scale, and where booked and past times lie. The scale
 * has whole hours, also if the room opens or closes at half past.
 */
export function timeWindow(startText: Text, endText: Text) {
  const [opening, end] = [readTime(startText), readTime(endText)]
  const start = opening && startOfHour(opening)
  const first = start?.getHours() ?? 0
  const last = end ? end.getHours() + Math.ceil(end.getMinutes() / 60) : 0
  const hours = Array.from({ length: Math.max(0, last - first) }, (_, index) => first + index)
  const percent = (time: number) => Math.min(100, Math.max(0, ((time - start!.getTime()) / hour / hours.length) * 100))

  /** The place of a span on the bar. What lies outside the opening hours is cut off. */
  const spanOf = (from: Date | undefined, to: Date | undefined): Span | undefined => {
    if (!start || !hours.length || !from || !to || to <= from) return undefined
    const left = percent(from.getTime())
    const width = percent(to.getTime()) - left
    return width > 0 ? { left, width } : undefined
  }
  return {
    hours,
    booked: (from: Text, to: Text) => spanOf(readTime(from), readTime(to)),
    elapsed: (now: Date) => (end && now >= end && hours.length ? { left: 0, width: 100 } : spanOf(start, now)),
  }
}
