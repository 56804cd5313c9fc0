import { expect, test } from 'vitest'
import { readTime } from '@/common/dates'
import { chosenTime, textOf, timeOf, wheelFor, type DateKind } from './wheel'

const bounds = { min: readTime('2026-01-31 09:30:20')!, max: readTime('2027-02-28 18:00:00')! }

/**
 * Turns the wheels of a field to the given numbers, or leaves them as they are, and returns the text that the field
 * would store.
 */
function choose(kind: DateKind, held: string, rows?: number[]) {
  const { start, turn } = wheelFor(kind, timeOf(held, kind)!, bounds)
  return textOf(chosenTime(turn(rows ?? start).parts, bounds), kind)
}

test.each<[DateKind, string, number[] | undefined, string]>([
  // A time before the earliest choice becomes the earliest one, with its seconds: 09:30:00 would be 20 s too early.
  ['datetime', '2020-05-01 00:00:00', undefined, '2026-01-31 09:30:20'],
  ['datetime', '2026-03-31 10:00:00', [2026, 4, 31, 10, 0], '2026-04-30 10:00:00'],
  ['minute', '2027-02-28 17:59', [2027, 2, 28, 23, 59], '2027-02-28 18:00'],
  ['day', '2026-03-01', [2026, 1, 1], '2026-01-31'],
  ['day', '2026-12-31', undefined, '2026-12-31'],
  ['month', '2026-02', undefined, '2026-02'],
])('a %s field that holds %s (wheels turned to: %j) stores %s', (kind, held, rows, stored) => {
  expect(choose(kind, held, rows)).toBe(stored)
})

test('a time of day outside the bounds is moved to the nearer bound', () => {
  const today = { min: timeOf('08:00', 'time')!, max: timeOf('20:30', 'time')! }
  const { start, turn } = wheelFor('time', timeOf('07:15', 'time')!, today)
  expect(start).toEqual([8, 0])
  expect(textOf(chosenTime(turn([20, 45]).parts, today), 'time')).toBe('20:30')
})
