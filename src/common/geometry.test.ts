/*
 * Checks the polygon test, the distance formulas and the distance text against values that can be
 * worked out by hand or looked up.
 */
import { expect, it } from 'vitest'
import * as geometry from './geometry'

const beijing = { latitude: 39.9042, longitude: 116.4074 }
const shanghai = { latitude: 31.2304, longitude: 121.4737 }

// At y = 1 the edges are crossed at x = 0 and x = 3. One crossing lies to the right of (1, 1), so
// it is inside; both lie to the right of (-1, 1), so it is outside.
it.each([
  [{ x: 1, y: 1 }, 'in'],
  [{ x: 0, y: 0 }, 'on'],
  [{ x: 2, y: 2 }, 'on'],
  [{ x: 3, y: 3 }, 'out'],
  [{ x: -1, y: 1 }, 'out'],
])('%j lies in, on or out of the triangle: %s', (point, place) => {
  expect(
    geometry.rayCasting(point, [
      { x: 0, y: 0 },
      { x: 4, y: 0 },
      { x: 0, y: 4 },
    ]),
  ).toBe(place)
})

it('finds no point in an empty polygon', () => {
  expect(geometry.rayCasting({ x: 0, y: 0 }, [])).toBe('out')
})

it('measures distances', () => {
  // One degree along the equator, then one along a meridian: textbooks give both lengths on the ellipsoid.
  const origin = { latitude: 0, longitude: 0 }
  expect(geometry.getFlatternDistance(origin, { latitude: 0, longitude: 1 })).toBeCloseTo(111319.5, 0)
  expect(geometry.getFlatternDistance(origin, { latitude: 1, longitude: 0 }) / 110574.4).toBeCloseTo(1, 4)
  // Equal points need the early return: the formula would divide 0 by 0.
  expect(geometry.getFlatternDistance(beijing, beijing)).toBe(0)
  // About 111319.49 m, rounded to tenths of a metre and given in kilometres.
  expect(geometry.getFlatternDistance2(origin, { latitude: 0, longitude: 1 })).toBe(111.3195)
  expect(geometry.getDistance(origin, { latitude: 3, longitude: 4 })).toBe(5)
})

it('shows distances in kilometres', () => {
  expect(geometry.distanceText(beijing, shanghai)).toMatch(/^106\d\.\dkm$/)
  expect(geometry.distanceText(beijing, { latitude: '39.9042', longitude: '116.4074' })).toBe('0.0km')
  expect(geometry.distanceText(undefined, shanghai)).toBeUndefined()
  // An empty text becomes 0 and "north" becomes NaN; `readPosition` takes both as missing.
  expect(geometry.distanceText(beijing, { latitude: '', longitude: 116 })).toBeUndefined()
  expect(geometry.distanceText(beijing, { latitude: 'north', longitude: 116 })).toBeUndefined()
})
