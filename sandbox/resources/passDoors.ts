/*
 * Answers the visitor API's door calls from a fixed list of doors and a stored collection of
 * passages. Listing the doors is tied to the caller's current enterprise, while opening a door and
 * reading its passages check the manager role against the enterprise that owns the door. Opening a
 * door adds a passage to the collection that the record list reads, so it shows up there.
 */
import * as api from '@/api/visitor'
import {
  at,
  collection,
  enterprises,
  idOf,
  listPage,
  now,
  orNull,
  people,
  refuse,
  requireRole,
  resource,
  type Call,
} from '../kit'

interface Door extends api.PassDoor {
  enterpriseId: string
  /** The door system's message after it has opened this door. Without a message, the app says 开门成功. */
  answer?: string
  /**
   * An offline door starts without passages and refuses to be opened remotely.
   */
  isOffline?: boolean
}

const door = (doorName: string, enterprise: { id: string }, rest?: Partial<Door>): Door => ({
  doorId: idOf(doorName),
  doorName,
  enterpriseId: enterprise.id,
  ...rest,
})

const doors = [
  door('3 号楼 12 层前台大门', enterprises.yungu),
  door('3 号楼 12 层研发区', enterprises.yungu, { answer: '门已打开，10 秒后自动上锁' }),
  door('3 号楼 B1 仓库', enterprises.yungu, { isOffline: true }),
  door('2 号楼 5 层工作室', enterprises.shanlan),
]

/**
 * The null gives some passages no name, a case the record list has to cope with.
 */
const staff = [people.chen.name, people.lin.name, '唐一舟', '沈乐怡', null]
const ways = ['人脸识别', '二维码', '刷卡']

/**
 * Each online door gets 14 passages, three a day from yesterday backwards. Index 4, for example,
 * falls two days ago at 13:05.
 */
const passages = collection<api.PassRecord & { id: string; doorId: string }>('door-passage', () =>
  doors.flatMap(({ doorId, doorName, isOffline }) =>
    Array.from({ length: isOffline ? 0 : 14 }, (_, index) => ({
      doorId,
      doorName,
      empName: staff[index % staff.length],
      recordType: ways[index % ways.length],
      cardDay: at(-1 - Math.floor(index / 3), ['18:42', '13:05', '08:51'][index % 3]),
    })),
  ),
)

/**
 * The code counts on refuse not returning: otherwise the role check would read enterpriseId from a
 * missing door.
 */
function managedDoor(call: Call, id: string) {
  const found = doors.find(({ doorId }) => doorId === id) ?? refuse('没有找到该门禁')
  requireRole(call, 'manager', found.enterpriseId)
  return found
}

resource(api, {
  getPassDoors: call => {
    const { enterpriseId } = call.member()
    requireRole(call, 'manager', enterpriseId)
    const own = doors.filter(one => one.enterpriseId === enterpriseId)
    // Only id and name go out; the owner, the answer and the offline flag stay here.
    return orNull(own.map(({ doorId, doorName }) => ({ doorId, doorName })))
  },
  openRouteDoor: call => {
    const { doorId, doorName, answer = null, isOffline } = managedDoor(call, call.input.doorId)
    if (isOffline) refuse('门禁设备离线，请联系物业')
    passages.add({ doorId, doorName, empName: call.me.realName, recordType: '远程开门', cardDay: now() })
    return answer
  },
  listPassRecord: call =>
    listPage(passages.where({ doorId: managedDoor(call, call.input.termId3).doorId }), call.input),
})
