/*
 * Handles venue bookings from choosing a slot to opening the door, along with the sandbox steps
 * that play the reviewer. Venues are worked out anew for each request, while bookings are stored
 * and are what takes up slots and monthly minutes. A new booking passes through the venue lookup,
 * the slots of the day, the check for a free run and the monthly quota before it is added as
 * waiting. One predicate, holds, decides whether a booking counts, so cancelling or refusing it
 * gives back both its slots and its minutes.
 */
import * as api from '@/api/reservation'
import { str2Time } from '@/common/dates'
import { storedFiles } from '@/common/files'
import {
  at,
  collection,
  enterprises,
  mainAreas,
  newId,
  now,
  orNull,
  page,
  people,
  picture,
  picturePath,
  recordsEntry,
  refuse,
  resource,
  steps,
  type Call,
} from '../kit'
import { venuesIn } from './reservableRooms'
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
import { meetings } from './smartMeetingOrder'

type Venue = ReturnType<typeof venuesIn>[number]
type Reservation = Omit<api.RoomReservation, keyof Period> &
  Period & {
    areaId: string
    enterpriseId: string
    enterpriseName: string
    roomId: string
    process: api.ReservationProcessStep[]
  }

/** How many minutes an enterprise can book per month in each area. Enterprises that are not listed have no limit. */
const quotas = { [enterprises.yungu.id]: 2400, [enterprises.shanlan.id]: 60 }
/**
 * Three hourly slots before noon and nine from 13:00. The gap at lunch means that 11:00 to 12:00
 * and 13:00 to 14:00 cannot be booked together, since freeRun wants each slot to begin where the
 * last one ended.
 */
const openingHours = [...slotsBetween(9, 12, 60), ...slotsBetween(13, 22, 60)]

/**
 * A venue without a picture stands for one without a door device: it gets no supplierDev, and its
 * null cancelTime lets a booking be cancelled right up to the start.
 */
const fromVenue = ({ roomId, roomName, roomImg }: Venue) => ({
  roomId,
  roomName,
  cancelTime: roomImg ? 30 : null,
  doorStatus: roomImg ? 1 : 0,
  supplierDev: roomImg && `DOOR-${roomId.slice(-4)}`,
})

/**
 * An operateType of 0 is the request itself and 1 a hand-over; 2 and 3 are the decisions and equal
 * the approvalType they lead to.
 */
const step = (operateType: number, operatorName: string, createTime: string, reason: string | null = null) => ({
  operateType,
  operatorName,
  createTime,
  reason,
})
const plan = () => ({
  isActivity: '1',
  attachment: JSON.stringify([
    { url: picturePath('clipboard microphone').replace(/svg$/, 'png'), name: '活动方案与现场布置图.png' },
  ]),
})

/**
 * The first number is a position in the list from venuesIn, so this table must be kept in step
 * with that one. An approvalType of 1 is waiting, 2 approved and 3 refused.
 */
const samples = (): [
  venue: number,
  title: string,
  when: Period,
  approvalType: number,
  rest?: Partial<Reservation>,
][] => [
  [1, '客户方案汇报', hours(2, '10:00', '12:00'), 1],
  [2, '年度用户大会', hours(9, '13:00', '18:00'), 1, plan()],
  [3, '销售话术培训', hours(4, '14:00', '16:00'), 1, { bookStatus: 2 }],
  [8, '读书会', hours(-2, '19:00', '20:00'), 1, { note: null, attachment: null }],
  [3, '产品工作坊', { startTime: inMinutes(15), endTime: inMinutes(135) }, 2],
  [0, '新品发布会', hours(3, '14:00', '17:00'), 2, plan()],
  [1, '合作伙伴交流会', hours(5, '09:00', '11:00'), 2],
  [6, '线上公开课', { startTime: inMinutes(-30), endTime: inMinutes(30) }, 2],
  [9, '校园招聘宣讲', hours(-6, '15:00', '17:00'), 2],
  [10, '客户开放日', hours(6, '09:00', '12:00'), 3],
]

const reservations = collection<Reservation>('venueReservation', () =>
  mainAreas.flatMap(areaId =>
    samples().map(([venue, title, when, approvalType, rest]) => {
      // Picks the note by approvalType, which starts at 1: a refused booking, 3, takes the last
      // entry, and a waiting one gets null.
      const refuseNote = [null, '同意使用', '当天展厅有政务接待，请改期'][approvalType - 1]
      const decided = [
        step(1, '园区服务中心', at(-8, '10:30'), '转场地运营'),
        step(approvalType, people.zhou.name, at(-8, '14:12'), refuseNote),
      ]
      // The sample's fields come last, which is how the sales training becomes cancelled with a
      // bookStatus of 2. Its members are 80 percent of the room's 48, rounded to 38.
      return {
        ...when,
        ...fromVenue(venuesIn(areaId)[venue]),
        areaId,
        enterpriseId: enterprises.yungu.id,
        enterpriseName: enterprises.yungu.name,
        title,
        members: Math.round((venuesIn(areaId)[venue].members ?? 0) * 0.8),
        isActivity: '2',
        reserveUserName: people.lin.name,
        refuseNote,
        note: '投影，音响',
        bookStatus: 1,
        approvalType,
        attachment: picture('chair clipboard'),
        process: [step(0, people.lin.name, at(-8, '09:20')), ...(approvalType === 1 ? [] : decided)],
        ...rest,
      }
    }),
  ),
)

/**
 * Searches only the venues of the caller's current area, so a roomId from another area is refused
 * like an unknown one.
 */
const venueOf = ({ area, text }: Call) =>
  venuesIn(area.id).find(({ roomId }) => roomId === text('roomId')) ?? refuse('场地不存在')
/**
 * A booking that still waits for approval holds its slots too, so nobody else can take them in the
 * meantime.
 */
const holds = ({ bookStatus, approvalType }: Reservation) => bookStatus !== 2 && approvalType !== 3
const minutesOf = ({ startTime, endTime }: Period) => (str2Time(endTime) - str2Time(startTime)) / 60_000

/**
 * Returns an empty list, not disabled slots, when the venue has no chargeId, is suspended or the
 * date is out of range; dayStatus turns that into '2'. Both ends of a suspension count as
 * suspended. Dates are compared as text, which works because year, month and day come in that
 * order.
 */
function slotsOf({ roomId, chargeId, suspendBeginDate: first, suspendEndDate: last }: Venue, date: string) {
  const isSuspended = first && last && first <= date && date <= last
  if (!chargeId || isSuspended || !bookableDays().includes(date)) return []
  return slotsOn(date, openingHours, reservations.where({ roomId }).filter(holds))
}

/**
 * Takes the enterprise's bookings in this area, for the month of the date, off its quota: 2400
 * with one booking from 10:00 to 12:00 leaves 2280. Without a quota the sum starts at Infinity and
 * stays there.
 */
function minutesLeft({ area, member }: Call, date: string) {
  const { enterpriseId } = member()
  return reservations
    .where({ areaId: area.id, enterpriseId })
    .filter(row => holds(row) && row.startTime.startsWith(date.slice(0, 7)))
    .reduce((left, row) => left - minutesOf(row), quotas[enterpriseId] ?? Infinity)
}

/** The reservation, for callers who are members of the enterprise that has made it. Refuses anybody else. */
function ownReservation({ member }: Call, id: string) {
  const reservation = reservations.get(id)
  member(reservation.enterpriseId)
  return reservation
}

/**
 * The start is compared with a time cut to the whole minute, and the extra minute widens the limit
 * a little: with 20 minutes, a booking for 14:00 gets its code from 13:39 on.
 */
function doorCode({ id, startTime }: Period & { id: string }, isValid: boolean, minutes: number) {
  if (!isValid) refuse('该预订未生效，无法开门')
  if (startTime > inMinutes(minutes + 1)) refuse(`开始前${minutes}分钟才能进场`)
  return `ROOM.${id}.${newId()}`
}

resource(api, {
  commonResourcePage: ({ area, input, text }) => {
    // A filter that the caller leaves empty matches every venue.
    const fields = ['publicType', 'buildingId', 'floorId'] as const
    return page(
      venuesIn(area.id).filter(venue => fields.every(field => !text(field) || venue[field] === text(field))),
      input,
    )
  },
  reservationDays: call => {
    const venue = venueOf(call)
    return Object.fromEntries(bookableDays().map(date => [date, dayStatus(slotsOf(venue, date))]))
  },
  timeInterval: call =>
    orNull(
      slotsOf(venueOf(call), call.input.selectDate).map(({ holder, ...slot }) => ({
        ...slot,
        enterpriseName: holder?.enterpriseName ?? null,
        reservationId: holder?.id ?? null,
      })),
    ),
  // Infinity has no form in JSON, so an unlimited quota goes out as status 1 with a null
  // remainder.
  timeLimit: call => {
    const remain = minutesLeft(call, call.input.date)
    return remain === Infinity ? { status: 1, remain: null } : { status: 0, remain }
  },
  add: call => {
    const { me, area, input } = call
    const { enterpriseId, enterpriseName } = call.member()
    const venue = venueOf(call)
    checkMeeting(input.title, input.members, venue.members ?? 0)
    // The wanted slots arrive as texts such as 09:00~10:00. Only after this check is there one
    // period whose length can be set against the quota.
    const period = freeRun(input.reserveDate, slotsOf(venue, input.reserveDate), input.reserveTime, '~')
    if (minutesOf(period) > minutesLeft(call, input.reserveDate)) refuse('当月可预订时长不足')
    const hasFiles = storedFiles(input.attachment).length > 0
    // Files are required either by the venue or because the booking is an event.
    if (!hasFiles && (venue.hasAttachment === 1 || input.isActivity === '1')) refuse('请上传附件')
    // Starts as waiting, with the request as its first process step; the sandbox steps below move
    // it on.
    reservations.add({
      ...period,
      ...fromVenue(venue),
      areaId: area.id,
      enterpriseId,
      enterpriseName,
      title: input.title,
      members: Number(input.members),
      isActivity: input.isActivity,
      reserveUserName: input.reserveUserName || me.realName,
      refuseNote: null,
      note: input.note || null,
      bookStatus: 1,
      approvalType: 1,
      attachment: hasFiles ? input.attachment : null,
      process: [step(0, me.realName, now())],
    })
  },
  list: ({ area, member, input }) =>
    page(
      reservations.where({ areaId: area.id, enterpriseId: member().enterpriseId, approvalType: input.approvalType }),
      input,
    ),
  edit: call => {
    const reservation = ownReservation(call, call.id)
    if (!holds(reservation) || reservation.startTime <= now()) refuse('该预订已不能修改')
    if (!storedFiles(call.input.attachment).length) refuse('请上传附件')
    // Saving files always marks the booking as an event. The approval stays as it was, so an
    // approved booking remains approved.
    Object.assign(reservation, { isActivity: '1', attachment: call.input.attachment })
  },
  cancelReservation: call => {
    const reservation = ownReservation(call, call.input.reservationId)
    if (reservation.bookStatus === 2) refuse('该预订已取消')
    // With a cancelTime of 30, a booking for 14:00 can be cancelled until 13:29 and is refused
    // from 13:30.
    if (reservation.startTime <= inMinutes(reservation.cancelTime ?? 0)) refuse('已超过可取消的时间')
    reservation.bookStatus = 2
  },
  // Serves meeting rooms as well as venues. The id is first looked up among the meetings, where
  // just the person who booked gets a code, from about 30 minutes ahead; any other id is taken as
  // a venue booking.
  getQRCode: call => {
    const meeting = meetings.find(call.input.reservationId)
    if (meeting) return doorCode(meeting, meeting.userId === call.me.id && meeting.status === 1, 30)
    const reservation = ownReservation(call, call.input.reservationId)
    // Without a door device the answer is the empty supplierDev rather than a refusal.
    return reservation.supplierDev && doorCode(reservation, holds(reservation) && reservation.approvalType === 2, 20)
  },
  findProcess: call => ownReservation(call, call.id).process,
})

/**
 * A cancelled booking or one that has already begun can no longer be decided.
 */
const isWaiting = (row: Reservation) => holds(row) && row.approvalType === 1 && row.startTime > now()

/**
 * The same number serves as the booking's state and as the type of the step, so the process list
 * and approvalType stay in agreement.
 */
function decide(reservation: Reservation, approvalType: 2 | 3, refuseNote: string) {
  Object.assign(reservation, { approvalType, refuseNote })
  reservation.process.push(step(approvalType, people.zhou.name, now(), refuseNote))
}

// Handing over adds a process step but leaves the booking waiting, so it can still be approved or
// refused afterwards. The last step is offered for approved bookings more than 20 minutes away and
// moves them to ten minutes ahead, within the limit for a door code.
steps('场地预订', reservations, ({ enterpriseName, roomName, title }) => `${enterpriseName}：${roomName} ${title}`, {
  通过: { when: isWaiting, run: row => decide(row, 2, '同意使用') },
  拒绝: { when: isWaiting, ask: '审核意见', run: (row, note) => decide(row, 3, note) },
  转单: { when: isWaiting, run: row => void row.process.push(step(1, '园区服务中心', now(), '转场地运营')) },
  即将开始: { when: row => holds(row) && row.approvalType === 2 && row.startTime > inMinutes(20), run: bringForward },
})

recordsEntry('场地预订', 'venue', '/pages/enterprise/reserve-room/reserve-records', { for: 'member' })
