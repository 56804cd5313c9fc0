import type { BookedList, SpaceBookedDay } from '@/api/publicSpace'
import { isCode } from '@/common/codeTable'
import { date2Day, isPast } from '@/common/dates'
import type { ChosenSpace } from '@/common/messages/spaceBooking'
import { toMicros } from '@/common/money'
import { useNow } from '@/common/now'

export const periodNames = ['上午', '下午', '晚上']
const codes = [0, 1, 2]
const ends = ['12:00', '18:00', '23:59:59']
const now = useNow()

/**
 * The first and the last period of a booking (0 morning, 1 afternoon, 2 evening): `beginType` is a period of its first
 * day, `endType` of its last day.
 */
export interface Span {
  beginType: number
  endType: number
}
type Choice = Pick<ChosenSpace, 'times' | 'dateList'>

export function bookedList(bookType: number, dates: string[]): BookedList {
  if (!isCode(bookType, 1)) return dates.map(date2Day)
  const values = new Map<string, string>()
  for (const [date, code = ''] of dates.map(text => text.split('~'))) values.set(date, (values.get(date) ?? '') + code)
  return [...values].map(([date, value]) => ({ date, value }))
}

const withPeriods = (booked: BookedList): SpaceBookedDay[] =>
  booked.map(entry => (typeof entry === 'string' ? { date: entry, value: codes.join('') } : entry))

/** The day's periods that are neither booked nor over. */
export function freePeriods(booked: BookedList, day: string | undefined) {
  const taken = withPeriods(booked).find(({ date }) => date === day)?.value ?? ''
  return codes.filter(code => !taken.includes(String(code)) && !isPast(`${day} ${ends[code]}`, now.value))
}

/**
 * For the calendar: which periods are still free on each day that has bookings. A full day is disabled. Days before
 * `firstDay` are left out.
 */
export const dayMarks = (booked: BookedList, firstDay: string) =>
  Object.fromEntries(
    withPeriods(booked)
      .filter(({ date }) => date >= firstDay)
      .map(({ date }) => {
        const left = freePeriods(booked, date).map(code => periodNames[code])
        return [date, { info: left.join('/') || '约满', disabled: !left.length }]
      }),
  )

const isOneDay = (times: string[]) => times[0] === times.at(-1)

/** Why the chosen days cannot be booked together; undefined if they can. */
export function rangeFault({ times, dateList }: Choice): string | undefined {
  if (isOneDay(times)) return freePeriods(dateList, times[0]).length ? undefined : '所选日期已约满，请重新选择'
  const broken = '日期不连续,请重新选择'
  if (dateList.some(entry => typeof entry === 'string' && times.includes(entry))) return broken
  if (!freePeriods(dateList, times[0]).includes(2)) return '开始日期晚上已被预订,时间不连续,请重新选择'
  for (const { date, value } of withPeriods(dateList)) {
    if (times.slice(1, -1).includes(date)) return broken
    if (date === times.at(-1) && value.includes('0')) return '结束日期早上已被预订,时间不连续,请重新选择'
  }
  return undefined
}

/** Every period of a span, with its day. */
function periodsOf(times: string[], { beginType, endType }: Span) {
  const all = [...new Set(times)].flatMap(day => codes.map(code => ({ day, code })))
  return all.slice(beginType, all.length - 2 + endType)
}

export const isFree = ({ times, dateList }: Choice, span: Span) =>
  periodsOf(times, span).every(({ day, code }) => freePeriods(dateList, day).includes(code))

/**
 * Returns `chosen` if it is free, otherwise a free span to take its place: a part of `chosen` if possible, and never a
 * longer one. If there is none, returns `chosen` all the same.
 */
export function firstSpan(choice: Choice, chosen: Span = { beginType: 0, endType: 2 }): Span {
  const lengthOf = (span: Span) => periodsOf(choice.times, span).length
  const free = codes
    .flatMap(beginType => [2, 1, 0].map(endType => ({ beginType, endType })))
    .filter(span => lengthOf(span) && lengthOf(span) <= lengthOf(chosen) && isFree(choice, span))
  const left = free.find(span => span.beginType >= chosen.beginType && span.endType <= chosen.endType)
  return left ?? free[0] ?? chosen
}

/**
 * The span after the user has tapped a new first or last period (`code`). If that span cannot be booked, returns the
 * old span or the tapped period alone, with a `notice` that tells the user why.
 */
export function changeSpan(choice: Choice, span: Span, end: keyof Span, code: number): { span: Span; notice?: string } {
  const wanted = { ...span, [end]: code }
  const [first, last] = [wanted.beginType, wanted.endType].sort()
  if (isOneDay(choice.times) && !isFree(choice, { beginType: first, endType: last })) {
    // The form offers only free periods, so it is the afternoon between the chosen ones that is booked. Morning and
    // evening cannot be had together: choose the tapped period alone.
    return { span: { beginType: code, endType: code }, notice: `下午已被预订,已改为只预订${periodNames[code]}` }
  }
  if (!periodsOf(choice.times, wanted).length) return { span, notice: '开始时间不能大于结束时间' }
  if (!isFree(choice, wanted)) return { span, notice: '所选时段中有已被预订的时段,请重新选择' }
  return { span: wanted }
}

/**
 * The days of a new booking, in the fields that the backend expects. If the space is booked by period (`bookType` 1),
 * the periods are added.
 */
export const daysAndPeriods = (
  { times, bookType }: Pick<ChosenSpace, 'times' | 'bookType'>,
  { beginType, endType }: Span,
) => ({
  beginTime: times[0] ?? '',
  endTime: times.at(-1) ?? '',
  ...(isCode(bookType, 1) && {
    beginType,
    endType,
    beginTypeName: periodNames[beginType],
    endTypeName: periodNames[endType],
  }),
})

export function totalPrice({ price, bookType, times }: Pick<ChosenSpace, 'price' | 'bookType' | 'times'>, span: Span) {
  const units = isCode(bookType, 1) ? periodsOf(times, span).length : new Set(times).size
  return ((toMicros(price) || 0) * units) / 1e6
}
