/*
 * Places the sample park on the map by turning offsets in metres into coordinates around
 * `parkCentre`. The table of offsets goes through `pointAt` once, when the module loads, and
 * `placesNear` then searches the finished list.
 */
import type { KnownPlace, Point } from '../src/platform/places'

/** The centre of the sample park, in GCJ-02 coordinates. */
export const parkCentre: Point = { latitude: 22.54286, longitude: 113.95412 }

/** The point that is `east` and `north` metres from the park's centre. */
export function pointAt(east: number, north: number): Point {
  // Metres in a degree of latitude. A degree of longitude shrinks with the cosine of the latitude,
  // so 2000 metres east adds about 0.01945 degrees here, not 0.01797.
  const metresPerDegree = 111_320
  return {
    latitude: Number((parkCentre.latitude + north / metresPerDegree).toFixed(6)),
    longitude: Number(
      (parkCentre.longitude + east / (metresPerDegree * Math.cos((parkCentre.latitude * Math.PI) / 180))).toFixed(6),
    ),
  }
}

const rows: [name: string, street: string, streetNumber: string, east: number, north: number][] = [
  ['云谷园区', '云谷大道', '88号', 0, 0],
  ['云谷园区 3 号楼', '云谷大道', '88号', 140, 90],
  ['云谷会议中心', '云谷大道', '96号', -190, 120],
  ['云谷地铁站 B 口', '创新路', '1号', 420, -260],
  ['湖畔创意园', '湖畔路', '16号', -620, 340],
  ['云谷人才公寓', '青禾街', '27号', 310, 560],
  ['青禾体育公园', '青禾街', '5号', 700, 480],
  ['创新路停车场', '创新路', '33号', 260, -120],
  ['云谷邻里中心', '创新路', '58号', -340, -420],
  ['云谷社区卫生服务中心', '湖畔路', '40号', -480, -80],
]
const city = { province: '广东省', city: '深圳市', district: '南山区' }
const places: KnownPlace[] = rows.map(([name, street, streetNumber, east, north]) => ({
  name,
  address: `${city.city}${city.district}${street}${streetNumber}`,
  ...pointAt(east, north),
  parts: { ...city, street, streetNumber },
}))

/** The sample places within five kilometres, the nearest first. */
export function placesNear({ latitude, longitude }: Point): KnownPlace[] {
  const distance = (place: Point) =>
    Math.hypot(place.latitude - latitude, (place.longitude - longitude) * Math.cos((latitude * Math.PI) / 180))
  // The distance is in degrees of latitude: 0.045 × 111.32 km is about 5 km. `filter` returns a
  // new array, so sorting leaves `places` in its order.
  return places.filter(place => distance(place) < 0.045).sort((a, b) => distance(a) - distance(b))
}
