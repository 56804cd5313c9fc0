/*
 * Checks the arithmetic of `timeWindow`, which turns times into positions in percent of the scale.
 * Most cases share a window of 14 hours, so one hour is a fourteenth of the bar; the last test
 * uses a window that does not start on the hour.
 */
import { expect, test } from 'vitest'
import { timeWindow } from './spans'

const opening = timeWindow('2026-11-26 08:00', '2026-11-26 22:00')
const at = (time: string) => `2026-11-26 ${time}:00`
const percent = (hours: number) => expect.closeTo((hours / 14) * 100)

// From 07:00 to 09:00, the start is cut to 0 and the end lies one hour into the bar, so the width
// is that of one hour, not two.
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
  // That day is over, so the whole bar counts as past.
  expect(timeWindow('2020-01-01 08:00', '2020-01-01 11:30').elapsed(new Date())).toEqual({ left: 0, width: 100 })
  expect(timeWindow(undefined, 'soon').booked(at('10:00'), at('11:00'))).toBeUndefined()
})

test('for a room that opens and closes at half past, the scale has whole hours, and a booking lies at its own hours', () => {
  // The scale runs from 08:00 to 12:00, as the opening is rounded down and the closing up. 09:00
  // is thus one of four hours from the left: 25%.
  const { hours, booked } = timeWindow(at('08:30'), at('11:30'))
  expect(hours).toEqual([8, 9, 10, 11])
  expect(booked(at('09:00'), at('11:00'))).toEqual({ left: 25, width: 50 })
})
