import type { Point } from '@/platform'

/** A point on a plane, not on the earth. */
interface Spot {
  x: number
  y: number
}

/** The position in a record: numbers or text, and empty or 0 if nobody has entered it. */
interface RecordedPosition {
  latitude?: number | string | null
  longitude?: number | string | null
}

const equatorRadius = 6378137
const flattening = 1 / 298.257

const radians = (degrees: number) => (degrees * Math.PI) / 180
const sinSquared = (angle: number) => Math.sin(angle) ** 2

/**
 * Whether a spot is in a polygon, on its edge or outside. The polygon's last corner is joined to the first. On a
 * horizontal edge, only the corners count as `on`; the rest counts as `in` or `out`.
 */
export function rayCasting(spot: Spot, polygon: readonly Spot[]): 'in' | 'on' | 'out' {
  let isInside = false
  for (const [index, a] of polygon.entries()) {
    const b = polygon.at(index - 1) ?? a
    if ([a, b].some(corner => corner.x === spot.x && corner.y === spot.y)) return 'on'
    if (a.y < spot.y === b.y < spot.y) continue
    const crossing = a.x + ((spot.y - a.y) * (b.x - a.x)) / (b.y - a.y)
    if (crossing === spot.x) return 'on'
    if (crossing > spot.x) isInside = !isInside
  }
  return isInside ? 'in' : 'out'
}

/** The distance on a flat map, in degrees. */
export const getDistance = (a: Point, b: Point) => Math.hypot(a.longitude - b.longitude, a.latitude - b.latitude)

/** The distance in metres on the ellipsoid of the earth, by Andoyer's formula. */
export function getFlatternDistance(a: Point, b: Point): number {
  const f2 = sinSquared(radians(a.latitude + b.latitude) / 2)
  const g2 = sinSquared(radians(a.latitude - b.latitude) / 2)
  const l2 = sinSquared(radians(a.longitude - b.longitude) / 2)
  const s = g2 * (1 - l2) + (1 - f2) * l2
  const c = (1 - g2) * (1 - l2) + f2 * l2
  const w = Math.atan(Math.sqrt(s / c))
  if (w === 0) return 0
  const r = Math.sqrt(s * c) / w
  const h1 = (3 * r - 1) / (2 * c)
  const h2 = (3 * r + 1) / (2 * s)
  return 2 * w * equatorRadius * (1 + flattening * (h1 * f2 * (1 - g2) - h2 * (1 - f2) * g2))
}

/** The distance in metres if the earth were a sphere. */
export function sphereDistance(a: Point, b: Point): number {
  const [latitudeA, latitudeB] = [radians(a.latitude), radians(b.latitude)]
  const halfChord =
    sinSquared((latitudeA - latitudeB) / 2) +
    Math.cos(latitudeA) * Math.cos(latitudeB) * sinSquared(radians(a.longitude - b.longitude) / 2)
  return 2 * Math.asin(Math.sqrt(halfChord)) * equatorRadius
}

/** The distance in kilometres if the earth were a sphere, to four decimals. */
export const getFlatternDistance2 = (a: Point, b: Point) => Math.round(sphereDistance(a, b) * 10) / 10000

/** The position of a record in numbers; undefined if its latitude or longitude is missing. */
export function readPosition(record: RecordedPosition | null | undefined): Point | undefined {
  const [latitude, longitude] = [Number(record?.latitude), Number(record?.longitude)]
  return latitude && longitude ? { latitude, longitude } : undefined
}

/** The distance as text, such as "1.2km"; undefined if either position is missing. */
export function distanceText(from: RecordedPosition | null | undefined, to: RecordedPosition | null | undefined) {
  const [start, end] = [readPosition(from), readPosition(to)]
  return start && end ? `${(getFlatternDistance(start, end) / 1000).toFixed(1)}km` : undefined
}
