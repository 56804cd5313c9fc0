import { getDaysInMonth, lightFormat } from 'date-fns'
import type { PickerOption } from 'vant'
import { getToday, readTime } from '@/common/dates'

export type DateKind = 'datetime' | 'minute' | 'day' | 'time' | 'month'

const kinds = {
  datetime: { pattern: 'yyyy-MM-dd HH:mm:ss', from: 0, to: 5 },
  minute: { pattern: 'yyyy-MM-dd HH:mm', from: 0, to: 5 },
  day: { pattern: 'yyyy-MM-dd', from: 0, to: 3 },
  month: { pattern: 'yyyy-MM', from: 0, to: 2 },
  time: { pattern: 'HH:mm', from: 3, to: 5 },
}
const units = ['年', '月', '日', '时', '分']

export const textOf = (time: Date, kind: DateKind) => lightFormat(time, kinds[kind].pattern)

/** Reads the value of a field of this kind. A time without a day becomes a time of today. */
export function timeOf(value: string | Date | null | undefined, kind: DateKind): Date | undefined {
  if (!value) return undefined
  if (value instanceof Date) return value
  if (kind === 'month') return readTime(`${value.slice(0, 7)}-01`)
  return readTime(kind === 'time' && value.length <= 8 ? `${getToday()} ${value}` : value)
}

export interface Bounds {
  min: Date
  max: Date
}

const partsOf = (time: Date) => [
  time.getFullYear(),
  time.getMonth() + 1,
  time.getDate(),
  time.getHours(),
  time.getMinutes(),
]
const clamp = (time: Date, { min, max }: Bounds) => (time < min ? min : time > max ? max : time)

/**
 * Returns the rows of the wheels from year to minute (`columns`), and the `wanted` numbers, each moved to the nearest
 * row (`parts`): in a month of 30 days, 31 becomes 30.
 */
function wheelOf(wanted: number[], { min, max }: Bounds) {
  const [first, last] = [partsOf(min), partsOf(max)]
  let [isFirst, isLast] = [true, true]
  const parts: number[] = []
  const columns = wanted.map((part, index): PickerOption[] => {
    const end = [Infinity, 12, index === 2 ? getDaysInMonth(new Date(parts[0], parts[1] - 1)) : 31, 23, 59][index]
    const from = isFirst ? first[index] : index < 3 ? 1 : 0
    const to = isLast ? last[index] : end
    parts[index] = Math.min(Math.max(part, from), to)
    isFirst &&= parts[index] === first[index]
    isLast &&= parts[index] === last[index]
    return Array.from({ length: to - from + 1 }, (_, row) => ({
      text: `${String(from + row).padStart(2, '0')}${units[index]}`,
      value: from + row,
    }))
  })
  return { parts, columns }
}

/**
 * Returns `start`, the numbers shown first, and `turn`, to call after each turn of a wheel. `turn` takes the numbers
 * that the wheels show, and returns those that they must show instead. In `parts`, it also returns the whole time from
 * year to minute, even if the field has fewer wheels.
 */
export function wheelFor(kind: DateKind, time: Date, bounds: Bounds) {
  const { from, to } = kinds[kind]
  const all = partsOf(clamp(time, bounds))
  if (to < 3) all.fill(1, to, 3)
  const turn = (shown: number[]) => {
    const wheel = wheelOf([...all.slice(0, from), ...shown, ...all.slice(to)], bounds)
    return { columns: wheel.columns.slice(from, to), shown: wheel.parts.slice(from, to), parts: wheel.parts }
  }
  return { start: all.slice(from, to), turn }
}

/**
 * The chosen time, kept within the bounds. The wheels have no seconds: if `min` is 09:30:20, the choice 09:30 would
 * otherwise lie before it.
 */
export const chosenTime = ([year, month, day, hour, minute]: number[], bounds: Bounds) =>
  clamp(new Date(year, month - 1, day, hour, minute), bounds)
