/*
 * Offers meeting rooms, takes bookings and lets approvers decide on them. A stored meeting has
 * `status` 0 (waiting), 1 (booked), 2 (rejected) or 3 (cancelled); the end of a meeting is not
 * stored but worked out from the clock in `shown` and `statusFlagOf`. Bookings and free slots
 * depend on each other: `holding` finds the meetings that occupy a room, `slotsOf` turns them into
 * slots, and `save` picks its time from those. The second resource finds a booking by room name
 * and start, to send a message or open the door.
 */
import * as extendApi from '@/api/smartMeetingExtend'
import * as api from '@/api/smartMeetingOrder'
import {
  at,
  collection,
  day,
  enterprises,
  hasRole,
  mainAreas,
  now,
  orNull,
  page,
  people,
  picture,
  recordsEntry,
  refuse,
  requireOwn,
  requireRole,
  resource,
  staff,
  steps,
  type Call,
  type StaffName,
} from '../kit'
import { meetingRoomId, meetingRooms } from './meetingRooms'
import { messages } from './message'
import {
  bookableDays,
  bringForward,
  checkMeeting,
  dayStatus,
  freeRun,
  hours,
  inMinutes,
  slotsBetween,
  slotsOn,
  type Period,
} from './roomTimes'

type Room = (typeof meetingRooms)[number]
/**
 * Leaves out `statusFlag` and `reserveDate`, which `shown` derives for each answer, so they cannot
 * disagree with the stored times.
 */
type Meeting = Omit<api.MeetingBooking, keyof Period | 'statusFlag' | 'reserveDate' | 'createTime'> &
  Period & { userId: string; areaId: string; enterpriseId: string; roomId: string; createTime: string }

const roomOf = (id: string) => meetingRooms.find(room => room.id === id) ?? refuse('会议室不存在')
/**
 * The state before any decision. It is spread first, so that fields set later replace these nulls.
 */
const undecided = { verifyUserName: null, verifyTime: null, verifyNote: null, bookStatus: null }

/**
 * A function and not a constant, because the times are relative to the moment of the call.
 */
const samples = (): [who: StaffName, room: number, title: string, when: Period, status: number][] => [
  ['lin', 5, '新版本上线评审', { startTime: inMinutes(15), endTime: inMinutes(105) }, 1],
  ['lin', 2, '年度合作签约', hours(3, '10:00', '11:30'), 0],
  ['lin', 0, '产品部周会', hours(1, '14:00', '15:00'), 1],
  ['chen', 4, '前端技术分享', hours(2, '15:00', '17:00'), 0],
  ['chen', 9, '研发季度复盘', hours(4, '09:30', '12:00'), 0],
  ['lin', 1, '用户访谈', { startTime: inMinutes(-20), endTime: inMinutes(40) }, 1],
  ['chen', 0, '迭代计划会', hours(0, '15:00', '16:30'), 1],
  ['chen', 2, '架构评审', hours(0, '18:00', '19:30'), 1],
  ['lin', 4, '新员工培训', hours(5, '09:00', '12:00'), 2],
  ['lin', 7, '海外客户连线', hours(2, '19:00', '20:00'), 3],
  ['lin', 9, '预算沟通会', hours(-1, '16:00', '17:00'), 0],
  ['lin', 8, '临时碰头', hours(-2, '11:00', '11:30'), 1],
  ['lin', 0, '需求澄清会', hours(-4, '10:00', '11:00'), 1],
  ['lin', 6, '供应商接待', hours(-7, '14:30', '16:00'), 1],
  ['lin', 5, '设计走查', hours(-9, '13:30', '15:00'), 1],
]

export const meetings = collection<Meeting>('meeting', () =>
  mainAreas.flatMap(areaId =>
    samples().map(([who, roomIndex, title, when, status], index) => {
      // The index counts rooms within one area, so every main area gets its own copy of all
      // samples.
      const room = roomOf(meetingRoomId(areaId, roomIndex))
      const isTidy = !!room.picture
      // A cancelled sample (3) counts as approved before it was cancelled, so its `verifyStatus`
      // becomes 1. Rooms without approval get 3 instead, further down.
      const approvedAs = status === 0 || status === 2 ? status : 1
      // Each sample was booked a day before the previous one: index 0 gives -1, index 14 gives
      // -15. This keeps each booking earlier than its meeting.
      const daysAgo = -1 - index
      return {
        ...when,
        ...undecided,
        ...(room.needsApproval &&
          status && {
            verifyUserName: people.zhou.name,
            verifyTime: at(daysAgo, '11:05'),
            verifyNote: status === 2 ? '当天上午消防演练，请改约其他时间' : '同意',
          }),
        userId: staff[who].id,
        userName: staff[who].name,
        userPhone: staff[who].phone,
        areaId,
        enterpriseId: enterprises.yungu.id,
        enterpriseName: enterprises.yungu.name,
        deptName: isTidy ? staff[who].department : null,
        roomId: room.id,
        roomName: room.name,
        title,
        content: null,
        note: isTidy ? '茶水，投影' : null,
        needStrList: isTidy ? ['茶水', '投影'] : null,
        joinTotal: room.capacity - 2,
        appendixFile: room.needsApproval ? picture(['clipboard', 'bar-chart']) : null,
        status,
        verifyStatus: room.needsApproval ? approvedAs : 3,
        createTime: at(daysAgo, '09:42'),
      }
    }),
  ),
)

/**
 * A waiting request blocks its time just as a booked meeting does. Rejecting or cancelling one
 * frees the time without further work, since 2 and 3 are not searched for.
 */
const holding = (room: Room) => meetings.where({ roomId: room.id, status: [0, 1] })

/**
 * The slots of a room on a day. The seventh day from today has none, so that the calendar also has a closed day to
 * show.
 */
const slotsOf = (room: Room, date: string) =>
  room.status && bookableDays().includes(date) && date !== day(7)
    ? slotsOn(date, slotsBetween(8, 22, 30), holding(room))
    : []

/**
 * The `statusFlag` of a meeting; `MeetingBooking` explains the numbers. The user can cancel a booked meeting until an
 * hour before it begins. After that, the app offers the door code, if the room has one.
 */
function statusFlagOf({ status, startTime, endTime, roomId }: Meeting) {
  // Times are compared as text, which works because they run from year to second. A request that
  // nobody decided on before its start gets 1 and can no longer be approved.
  if (status === 0) return startTime <= now() ? 1 : 5
  if (status !== 1 || endTime < now()) return null
  // The order of these tests matters. A meeting that starts in 30 minutes fails this one and gets
  // 4 if the room has a door code; without one it gets null until it begins, then 2.
  if (startTime > inMinutes(60)) return 3
  if (roomOf(roomId).hasDoor) return 4
  return startTime <= now() ? 2 : null
}

/**
 * Status 4 exists only in this copy: a booked meeting that has ended is still stored as 1.
 * Searches on stored rows must therefore ask for 1 to find it.
 */
const shown = (meeting: Meeting): api.MeetingBooking => ({
  ...meeting,
  status: meeting.status === 1 && meeting.endTime < now() ? 4 : meeting.status,
  statusFlag: statusFlagOf(meeting),
  reserveDate: meeting.startTime.slice(0, 10),
})

const listed = (room: Room) => ({
  ...room,
  startDateTime: at(0, '08:00'),
  endDateTime: at(0, '22:00'),
  disTimeArr: orNull(
    holding(room)
      .filter(({ startTime }) => startTime.startsWith(day()))
      .map(({ startTime, endTime }) => ({ begin_time: startTime, end_time: endTime })),
  ),
})

const isWaiting = (meeting: Meeting) => statusFlagOf(meeting) === 5

/**
 * Sets both status fields together, so that they agree after a decision. The approval request and
 * the office steps share it.
 */
function decide(meeting: Meeting, verdict: 1 | 2, verifyNote: string, verifyUserName: string) {
  Object.assign(meeting, { status: verdict, verifyStatus: verdict, verifyNote, verifyUserName, verifyTime: now() })
}

resource(api, {
  findRoomPageList: ({ area, input }) => page(meetingRooms.filter(room => room.areaId === area.id).map(listed), input),
  findRoomById: ({ id }) => {
    const room = roomOf(id)
    return {
      ...listed(room),
      selectDateList: bookableDays().map(time => ({ time, status: dayStatus(slotsOf(room, time)) })),
    }
  },
  // Each value joins begin and end with a hyphen, the same separator that `save` hands to
  // `freeRun` to read the selection.
  findOptionTimeList: ({ input }) =>
    orNull(
      slotsOf(roomOf(input.roomId), input.reserveDate).map(({ beginTime, endTime, disabled }) => ({
        value: `${beginTime}-${endTime}`,
        disabled,
        check: false,
      })),
    ),
  save: ({ me, area, member, input }) => {
    const { enterpriseId, enterpriseName, departmentName } = member()
    const room = roomOf(input.roomId)
    if (room.areaId !== area.id) refuse('会议室不在当前园区')
    checkMeeting(input.title, input.joinTotal, room.capacity)
    // The slots are worked out afresh here and not taken from the request, so bookings made since
    // the user opened the calendar count. The room's `needsApproval` then decides whether the
    // meeting waits (0 and 0) or is booked at once (1 and 3).
    meetings.add({
      ...freeRun(input.reserveDate, slotsOf(room, input.reserveDate), input.selectedTime, '-'),
      ...undecided,
      userId: me.id,
      userName: input.userName || me.realName,
      userPhone: input.userPhone || me.phone,
      areaId: area.id,
      enterpriseId,
      enterpriseName,
      deptName: departmentName,
      roomId: room.id,
      roomName: room.name,
      title: input.title,
      content: null,
      note: input.note || null,
      needStrList: orNull(input.needList?.map(({ name }) => name) ?? []),
      joinTotal: Number(input.joinTotal),
      appendixFile: input.appendixFile || null,
      status: room.needsApproval ? 0 : 1,
      verifyStatus: room.needsApproval ? 0 : 3,
      createTime: now(),
    })
  },
  findPageList: ({ me, area, input }) =>
    page(meetings.where({ userId: me.id, areaId: area.id, enterpriseId: input.enterpriseId }).map(shown), input),
  findPageAllList: call => {
    requireRole(call, 'meetingApprover')
    const { status, verifyStatus, startTime } = call.input
    // `verifyStatus` may name several values, as in '1,2'. The search sees the stored `status`,
    // before `shown` turns ended meetings into 4.
    const rows = meetings.where({ areaId: call.area.id, status, verifyStatus: String(verifyStatus).split(',') })
    // `startTime` is used as a prefix, so a date finds all meetings of that day.
    return page(rows.filter(meeting => meeting.startTime.startsWith(startTime)).map(shown), call.input)
  },
  findById: call => {
    const meeting = meetings.get(call.id)
    if (meeting.userId !== call.me.id && !hasRole(call, 'meetingApprover')) refuse('只能查看自己的预订')
    // Cuts '2030-05-06 14:00:00' down to '14:00'. The short times must follow the spread to
    // replace the full ones; the date remains in `reserveDate`.
    return { ...shown(meeting), startTime: meeting.startTime.slice(11, 16), endTime: meeting.endTime.slice(11, 16) }
  },
  cancel: ({ me, id }) => {
    const meeting = requireOwn(me, meetings.get(id), '只能取消自己的预订')
    // Waiting requests can be withdrawn until their start, booked meetings only while more than an
    // hour remains.
    if (!isWaiting(meeting) && statusFlagOf(meeting) !== 3) refuse('该预订已不能取消')
    meeting.status = 3
  },
  approveOrder: call => {
    requireRole(call, 'meetingApprover')
    const { modelId, verifyNote, verifyStatus } = call.input
    const meeting = meetings.get(modelId)
    if (meeting.status !== 0) refuse('该预订已处理')
    if (!verifyNote.trim()) refuse('请输入审批意见')
    // Only approval is barred once the start has passed; an expired request can still be rejected,
    // which clears it from the waiting ones.
    if (verifyStatus === 1 && !isWaiting(meeting)) refuse('预订已超时，不能通过')
    decide(meeting, verifyStatus === 1 ? 1 : 2, verifyNote, call.me.realName)
  },
})

/**
 * These requests carry no meeting id, so the room name and the exact start identify the booking.
 * Rejected and cancelled ones do not count.
 */
const ownMeeting = ({ me }: Call, roomName: string, startTime: string) =>
  meetings
    .where({ userId: me.id, status: [0, 1] })
    .find(row => row.roomName === roomName && row.startTime === startTime) ?? refuse('没有对应的预订')

resource(extendApi, {
  sendMeetingMessage: call => {
    const { roomName, date, time } = call.input
    // Takes the start from a range: '2030-05-06' and '14:00-15:00' give '2030-05-06 14:00:00', the
    // form in which starts are stored.
    const { status } = ownMeeting(call, roomName, `${date} ${time.slice(0, 5)}:00`)
    // Status 0 adds that the room can be used only after approval.
    const content = `您已预订${roomName}，时间 ${date} ${time}${status ? '' : '，审核通过后即可使用'}。`
    messages.add({ userId: call.me.id, title: '会议室预约成功', content, createTime: now(), look: 0 })
  },
  // Only checks that the caller has booked the room. In a park, this request also gives the caller access to the room
  // for the booked time.
  doorOpen: call => void ownMeeting(call, call.input.roomName, call.input.beginTime),
})

// The office decides through `decide` as well, with a fixed approver. Both decisions require a
// start still to come, while bringing a meeting forward requires a booked one more than an hour
// away.
steps('会议室预订', meetings, ({ userName, roomName, title }) => `${userName}：${roomName} ${title}`, {
  通过: { when: isWaiting, run: meeting => decide(meeting, 1, '同意', people.zhou.name) },
  拒绝: { when: isWaiting, ask: '审批意见', run: (meeting, note) => decide(meeting, 2, note, people.zhou.name) },
  即将开始: { when: meeting => statusFlagOf(meeting) === 3, run: bringForward },
})

recordsEntry('会议室预订', 'meeting-room', '/pages/enterprise/meeting/records', { for: 'member' })
