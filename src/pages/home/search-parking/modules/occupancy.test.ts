/*
 * Checks the occupancy rate and colour of a car park, and how answers without usable data are
 * read.
 */
import { expect, test } from 'vitest'
import { readOccupancy } from './occupancy'

// With 25 of 200 spaces free, 175 / 200 gives 87.50%, which is yellow. The limits differ: exactly
// 50% is still green, exactly 90% is already red.
test.each([
  [100, 100, '0.00%', 'green'],
  [100, 50, '50.00%', 'green'],
  ['200', '25', '87.50%', 'yellow'],
  [100, 10, '90.00%', 'red'],
  [100, 0, '100.00%', 'red'],
  [0, 0, '--', 'red'],
  [100, null, '--', 'red'],
])('a car park with %s spaces, %s of them free, shows %s in %s', (sumCount, oddPlace, rate, band) => {
  const rows = readOccupancy(JSON.stringify({ resCode: '1', datas: [{ sumCount, oddPlace }] }))
  expect(rows).toMatchObject([{ rate, picture: expect.stringContaining(band) }])
})

test('an unreadable or failed answer of the provider is not an empty list', () => {
  expect(['<html>', 'null', '{"resCode":"0","datas":[]}'].map(readOccupancy)).toEqual([undefined, undefined, undefined])
  // A successful answer without a list does count as an empty one.
  expect(readOccupancy('{"resCode":"1","datas":null}')).toEqual([])
})
