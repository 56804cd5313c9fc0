/*
 * Serves a fixed list of places around the park, one page at a time. Their offsets become map
 * positions with `pointAt` on each request.
 */
import * as api from '@/api/surroundingMapApi'
import { page, resource } from '../kit'
import { pointAt } from '../places'

const [blue, green, amber, red] = ['#3F74B5', '#3E8B5C', '#B0741F', '#C0523F']

/**
 * Negative offsets lie to the west or south: -560, 420 is west and north of the origin.
 */
const places: [address: string, east: number, north: number, color: string | null][] = [
  ['云谷地铁站 B 口', 420, -260, blue],
  ['公交总站', 510, -180, blue],
  ['创新路停车场', 260, -120, blue],
  ['青禾体育公园', 700, 480, green],
  ['湖畔绿道', -560, 420, green],
  ['云谷邻里中心', -340, -420, amber],
  ['美食街', -260, -480, amber],
  ['云谷会议中心', -190, 120, amber],
  ['社区卫生服务中心', -480, -80, red],
  ['24 小时药房', -430, -150, red],
  ['快递驿站', 90, -60, null],
]

resource(api, {
  page: ({ input }) =>
    page(
      places.map(([address, east, north, color]) => ({ address, color, ...pointAt(east, north) })),
      input,
    ),
})
