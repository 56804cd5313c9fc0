/*
 * Builds the sample meeting rooms by combining every area with every entry of one list of samples.
 * Each room's id and floor follow from its area and its place in that list, so the order of the
 * samples matters. Equipment and door follow from the capacity, and the notice from whether the
 * room needs approval. `floorOf` and `meetingRoomId` are exported so that other code can arrive at
 * the same floors and ids.
 */
import { areaIds, idOf, phonesOf, picture } from '../kit'
import { places } from './building'

const usualDevices = ['电视', '白板', '无线投屏']
const largeDevices = ['激光投影仪', '视频会议终端', '全向麦克风', '电子白板', '无线投屏', '饮水机']

/**
 * A null subject stands for a room with hardly any details: its picture, devices, phone, address
 * and list of needs all become null.
 */
const samples: [
  name: string,
  capacity: number,
  useType: string | null,
  subject: string | null,
  needsApproval?: boolean,
][] = [
  ['听山会议室', 12, '部门例会、视频会议', 'desktop-computer potted-plant', true],
  ['观澜洽谈室', 6, '客户洽谈、面试', 'couch-and-lamp hot-beverage'],
  ['云起董事会议室', 20, '董事会、签约仪式', 'briefcase fountain-pen', true],
  ['拾光讨论室', 4, '小组讨论', 'light-bulb memo'],
  ['知行培训室', 40, '内部培训、分享会', 'film-projector books', true],
  ['松风会议室', 10, '项目评审', 'bar-chart laptop'],
  ['竹影茶室', 6, '商务接待', 'teacup-without-handle potted-plant'],
  ['星河视频会议室', 8, '远程会议', 'television microphone'],
  ['临时会议室', 8, null, null],
  ['望海会议室', 16, '季度复盘', 'chart-increasing clipboard', true],
  ['青藤电话间', 2, '电话会议、远程面试', 'headphone laptop'],
]

/** A floor by its index among all floors of an area. After the last floor, the first one follows again. */
export function floorOf(areaId: string, index: number) {
  // Floors are numbered through all buildings of the area in the order of `places`, so the index
  // runs on from the last floor of one building to the first of the next.
  const floors = places
    .filter(place => place.areaId === areaId)
    .flatMap(({ id, buildingName, floors }) =>
      floors.map(floor => ({ buildingId: id, floorId: floor.id, address: `${buildingName} ${floor.floorName}` })),
    )
  // With 5 floors, index 7 gives 7 % 5 = 2, the third floor. An area without floors yields
  // undefined, and reading an address from that would throw.
  return floors[index % floors.length]
}

/**
 * The id depends on the position in `samples`, so add new rooms at the end; one put in the middle
 * would shift the ids after it.
 */
export const meetingRoomId = (areaId: string, index: number) => idOf(`meeting-room/${areaId}/${index}`)

/**
 * The two capacity limits differ: a room for 10 has a door but the usual devices, one for 12 has a
 * door and the large set, and one for 6 has no door. The floor index is one ahead of the room
 * index, so the first room is on the second floor if the area has more than one.
 */
export const meetingRooms = Object.values(areaIds).flatMap(areaId =>
  samples.map(([name, capacity, useType, subject, needsApproval = false], index) => ({
    id: meetingRoomId(areaId, index),
    areaId,
    name,
    capacity,
    useType,
    picture: subject && picture(subject),
    status: name === '拾光讨论室' ? 0 : 1,
    needsApproval,
    hasDoor: capacity >= 8,
    existStrList: subject ? (capacity > 10 ? largeDevices : usualDevices) : null,
    smsPhone: subject && phonesOf('meetingApprover'),
    address: subject && floorOf(areaId, index + 1).address,
    announcement: needsApproval ? '审核通过后方可使用，会后请带走随身物品并关闭设备。' : null,
    needObjList: subject ? ['茶水', '投影', '桌牌', '白板笔'].map(need => ({ name: need })) : null,
  })),
)
