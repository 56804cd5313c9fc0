import { expect, test } from 'vitest'
import { timeWindow } from './spans'

const opening = timeWindow('2026-11-26 08:00', '2026-11-26 22:00')
const at = (time: string) => `2026-11-26 ${time}:00`
const percent = (hours: number) => expect.closeTo((hours / 14) * 100)

test.each([
  ['inside the opening hours', '10:00', '11:30', { left: percent(2), width: percent(1.5) }],
  ['partly before the opening hours', '07:00', '09:00', { left: 0, width: percent(1) }],
  ['partly after the opening hours', '21:00', '23:30', { left: percent(13), width: percent(1) }],
  ['outside the opening hours', '06:00', '07:30', undefined],
  ['backwards in time', '12:00', '11:00', undefined],
])('the bar shows only what lies inside the opening hours: a booking %s', (_, from, to, span) => {
  expect(opening.booked(at(from), at(to))).toEqual(span)
})

test('the scale leaves out the closing hour, and the part of the bar for the past grows from nothing to the whole bar', () => {
  expect(opening.hours).toEqual([8, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21])
  expect(['07:00', '12:00', '22:00'].map(time => opening.elapsed(new Date(`2026-11-26T${time}`))?.width)).toEqual([
    undefined,
    percent(4),
    100,
  ])
  // Open from 08:30 to 12:00: the scale shows the hours 8, 9, 10 and 11. That day is over, so the whole bar counts as
  // past.
  const short = timeWindow('2020-01-01 08:30', '2020-01-01 12:00')
  expect([short.hours.length, short.elapsed(new Date())]).toEqual([4, { left: 0, width: 100 }])
  expect(timeWindow(undefined, 'soon').booked(at('10:00'), at('11:00'))).toBeUndefined()
})
