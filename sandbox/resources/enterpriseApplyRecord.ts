/*
 * Serves applications for extra air-conditioning hours in the sandbox, together with the rooms
 * that an enterprise rents. One fixed table of rooms feeds the room list, the samples and the
 * check in `save`, so the rooms offered are the rooms accepted. An application starts with
 * `applyStatus` 0, and a step moves it to 1 or 2 and keeps the answer in `replyInfo`.
 */
import * as chargeApi from '@/api/charge'
import * as api from '@/api/enterpriseApplyRecord'
import {
  areaIds,
  at,
  collection,
  day,
  enterprises,
  idOf,
  orNull,
  page,
  refuse,
  requireRole,
  resource,
  staff,
  statusStep,
  steps,
  type StaffName,
} from '../kit'
import { requireApplicantOrApprover } from './enterpriseApplications'

type Application = api.AirOvertimeRecord & { userId: string }

/**
 * `contractArea` comes as text, as a number or as null ('186.50', 128, null), so code that reads
 * it must cope with all three.
 */
const room = (roomName: string, contractArea: number | string | null) => ({
  roomId: idOf(roomName),
  roomName,
  contractArea,
})

const contracted: Record<string, chargeApi.ContractedRoom[] | undefined> = {
  [enterprises.yungu.id]: [
    room('3号楼1201', '186.50'),
    room('3号楼1202', '92.30'),
    room('3号楼1206', 128),
    room('3号楼B1仓库', null),
  ],
  [enterprises.shanlan.id]: [room('2号楼501', '143.80'), room('2号楼502', '66.00')],
}
/**
 * An enterprise that is not in the table rents nothing: its list is empty, and `save` refuses each
 * room it asks for.
 */
const roomsOf = (enterpriseId: string) => contracted[enterpriseId] ?? []

const samples: [StaffName, days: number, note: string | null, applyStatus: number, replyInfo: string | null][] = [
  ['lin', 2, '版本发布，研发团队晚间值守', 0, null],
  ['chen', 4, '服务器迁移', 0, null],
  ['jiang', 3, '投标方案赶工', 0, null],
  ['lin', -8, '季度结算加班', 1, '已安排，费用计入当月账单'],
  ['lin', -21, null, 2, '当晚机组停机保养，无法供冷'],
]

/**
 * The applications for coming days were filed yesterday, and past ones the day before their start:
 * `days` 4 gives day -1, and -8 gives day -9.
 */
const applications = collection<Application>('air-overtime', () =>
  samples.map(([who, days, note, applyStatus, replyInfo], index) => {
    const { id, name, phone, enterprise } = staff[who]
    // Alternates between the first two rooms, so each enterprise used in `samples` needs at least
    // two rooms in `contracted`.
    const { roomId, roomName, contractArea } = roomsOf(enterprise.id)[index % 2]
    return {
      userId: id,
      areaId: areaIds.yungu,
      enterpriseId: enterprise.id,
      enterpriseName: enterprise.name,
      applyName: name,
      phone,
      roomIds: roomId,
      roomNames: roomName,
      area: String(contractArea),
      beginTime: at(days, '18:30'),
      endTime: at(days + 1, '22:00'),
      timeType: index % 2,
      total: '7小时0分',
      note,
      applyStatus,
      replyInfo,
      applyDate: day(Math.min(days, 0) - 1),
    }
  }),
)

resource(chargeApi, { findByEnterpriseId: ({ member }) => orNull(roomsOf(member().enterpriseId)) })

resource(api, {
  save: ({ me, member, input }) => {
    const { enterpriseId, enterpriseName } = member()
    const isRented = (id: string) => roomsOf(enterpriseId).some(({ roomId }) => roomId === id)
    // `roomIds` is a list joined by commas. A single room that the enterprise does not rent
    // refuses the whole application.
    if (!input.roomIds.split(',').every(isRented)) refuse('只能为本企业承租的房间申请加时')
    // The fields after the input replace what it may hold, so a new application is pending and
    // belongs to the caller.
    applications.add({
      ...input,
      enterpriseId,
      enterpriseName,
      userId: me.id,
      applyStatus: 0,
      replyInfo: null,
      applyDate: day(),
    })
  },
  findPageList: call => {
    const { enterpriseId } = call.member()
    const { reqSelf, applyStatus } = call.input
    // Only a request for more than the caller's own applications needs the approver role.
    if (!reqSelf) requireRole(call, 'approver', enterpriseId)
    // The empty `userId` filters nothing, so an approver gets the applications of all staff in the
    // enterprise.
    return page(applications.where({ enterpriseId, applyStatus, userId: reqSelf ? call.me.id : '' }), call.input)
  },
  findById: call => {
    const row = applications.get(call.id)
    requireApplicantOrApprover(call, row.userId, row.enterpriseId)
    return row
  },
})

const opinion = { ask: '审批意见', keptIn: 'replyInfo' } as const

// Both steps start from 0, so an application is answered once.
steps('空调加时', applications, row => `${row.enterpriseName}：${row.roomNames}，${row.total}`, {
  通过: statusStep('applyStatus', 0, 1, opinion),
  拒绝: statusStep('applyStatus', 0, 2, opinion),
})
