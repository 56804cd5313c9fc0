/*
 * Lets users book shared offices and rooms by the day or by parts of a day. Spaces and bookings
 * are two collections; every booking is broken down into units, and these units serve the
 * calendar, the price and the check for overlaps alike. A new booking is checked against the
 * space's opening dates and the units already taken, then stored with terms taken from the space.
 * Approval, refusal and payment at the desk follow as separate steps.
 */
import * as publicSpace from '@/api/publicSpace'
import * as spaceBookingRecord from '@/api/spaceBookingRecord'
import { getDayAll } from '@/common/dates'
import { toFen } from '@/common/money'
import {
  areaIds,
  collection,
  day,
  enterprises,
  filedFor,
  now,
  orNull,
  page,
  people,
  picture,
  recordsEntry,
  refuse,
  resource,
  statusStep,
  steps,
  type SamplePerson,
} from '../kit'

type Space = publicSpace.OfficeSpace
type Booking = spaceBookingRecord.ListedSpaceBooking & { userId: string }
type Stay = Pick<Booking, 'bookType' | 'beginTime' | 'endTime' | 'beginType' | 'endType'>

/**
 * The last element overrides the defaults set when the collection is built. The order of the rows
 * matters too, as the booking samples refer to spaces by position.
 */
const spaceSamples = (): [
  name: string,
  description: string,
  bookType: 0 | 1,
  price: number | null,
  picture: string,
  rest?: Partial<Space>,
][] => [
  ['云阶路演厅', '可容纳 60 人的阶梯空间，配 LED 大屏、音响和无线话筒。', 1, 199.9, 'microphone laptop'],
  ['临湖独立办公室', '6 人独立办公室，落地窗正对云湖，含打印和茶水。', 0, 260, 'desktop-computer potted-plant'],
  ['开放工位 A 区', '升降桌与人体工学椅，千兆网络，适合短期出差办公。', 0, 19.9, 'laptop hot-beverage', { isCheck: 1 }],
  ['灵感洽谈室', '沙发围坐的 4 人洽谈室，安静私密。', 1, 40, 'couch-and-lamp', { isCheck: 1 }],
  ['播客录音间', '专业隔音，双人话筒与调音台即开即用。', 1, 80, 'studio-microphone headphone'],
  [
    '创客工坊',
    '3D 打印机、焊台和常用工具，园区企业免费使用。',
    0,
    null,
    'hammer-and-wrench',
    { areaId: areaIds.xincheng },
  ],
  ['培训教室', '30 套课桌椅，可按小组自由拼接。', 1, 120, 'books chair', { areaId: areaIds.xincheng }],
  ['产品摄影棚', '三色背景纸、常亮灯和静物台。', 1, 150, 'camera light-bulb', { areaId: areaIds.hupan }],
  ['项目作战室', '整面白板墙，适合 10 人团队封闭开发。', 0, 380, 'bar-chart laptop'],
  ['顶层会客厅', '正在升级装修，暂不接受预订。', 0, 600, 'couch-and-lamp potted-plant', { isBook: 0 }],
  ['北区临时工位', '', 0, 15, '', { areaId: null, description: null, purpose: null, phone: null, endTime: day(-3) }],
]

const spaces = collection<Space>('office-space', () =>
  spaceSamples().map(([spaceName, description, bookType, price, subject, rest], index) => ({
    spaceName,
    description,
    bookType,
    price,
    url: subject ? picture([subject, `${subject} 2`]) : null,
    areaId: areaIds.yungu,
    phone: people.zhou.phone,
    address: `${(index % 3) + 1} 号楼 ${index + 2} 层`,
    purpose: bookType ? '会议、培训、活动' : '日常办公',
    isBook: 1,
    isCheck: 0,
    beginTime: day(-30),
    endTime: day(90),
    ...rest,
  })),
)

/**
 * The units that a booking takes up, as the booking calendar expects them: days, "2026-01-05", or parts of a day,
 * "2026-01-05~0" (~0 morning, ~1 afternoon, ~2 evening).
 */
function unitsOf({ bookType, beginTime, endTime, beginType = 0, endType = 2 }: Stay) {
  const days = getDayAll(beginTime, endTime)
  // Whole-day bookings ignore beginType and endType.
  if (bookType !== 1) return days
  // All parts of all days are listed, then cut at both ends. Two days from afternoon (1) to
  // morning (0) give six parts; slice(1, 4) keeps the afternoon and evening of the first day and
  // the morning of the second.
  return days.flatMap(date => [0, 1, 2].map(code => `${date}~${code}`)).slice(beginType, days.length * 3 - 2 + endType)
}

/**
 * The price is per unit and is multiplied in whole fen, which avoids rounding errors: 40 yuan for
 * three parts of a day makes 12000 fen, or 120 yuan. A space with isCheck 1 yields a booking that
 * is approved at once (status 1); otherwise it waits at 0. isPay is 2 when nothing is due and 0
 * when payment is open.
 */
function termsFor({ id: spaceId, spaceName, bookType, price, isCheck }: Space, stay: Omit<Stay, 'bookType'>) {
  const fen = toFen(price) * unitsOf({ ...stay, bookType }).length
  return { spaceId, spaceName, bookType, price: fen / 100, status: isCheck, isPay: fen ? 0 : 2 }
}

const { lin, jiang } = people
/**
 * The columns from and to are days relative to today, and periods holds the first and last part of
 * the day. The space is a position in the list of spaces.
 */
const bookingSamples: [
  who: SamplePerson,
  space: number,
  from: number,
  to: number,
  status: number,
  periods?: number[],
][] = [
  [lin, 1, 4, 6, 0],
  [jiang, 0, 1, 1, 1, [1, 1]],
  [jiang, 0, 3, 4, 1, [2, 2]],
  [lin, 0, 7, 7, 1, [0, 1]],
  [lin, 5, -4, -3, 1],
  [lin, 4, -9, -9, 2, [2, 2]],
  ...[2, 3, 4, 5, 6, 7, 8].map((week): [SamplePerson, number, number, number, number] => [
    lin,
    2,
    -7 * week,
    -7 * week,
    1,
  ]),
]

/**
 * The sample's own status has to come after the spread terms to replace theirs. Free bookings keep
 * isPay 2; of the others, approved ones count as paid (1) and the rest as unpaid (0).
 */
const bookings = collection<Booking>('space-booking', () =>
  bookingSamples.map(([who, space, from, to, status, periods], index) => {
    const stay = { beginTime: day(from), endTime: day(to), beginType: periods?.[0], endType: periods?.[1] }
    const terms = termsFor(spaces.rows[space], stay)
    return {
      ...stay,
      ...terms,
      status,
      isPay: terms.isPay || Number(status === 1),
      userId: who.id,
      userName: who.name,
      phone: who.phone,
      enterpriseName: (who === lin ? enterprises.yungu : enterprises.shanlan).name,
      note: index ? null : '外地同事来园区联合办公，需要两台显示器。',
      url: index ? null : picture('desktop-computer'),
      fileLength: index ? 0 : 1,
      orderBy: 0,
      createTime: filedFor(from, '15:40'),
    }
  }),
)

/**
 * Bookings still waiting for approval block their units as well; refused ones (status 2) release
 * them.
 */
const takenAt = ({ id }: Space) => bookings.where({ spaceId: id, status: [0, 1] }).flatMap(unitsOf)

resource(publicSpace, {
  findAppPageList: ({ input }) => page(spaces.rows, input).data,
  findById: ({ id }) => ({ data: spaces.get(id), dates: orNull(takenAt(spaces.get(id))) }),
})

resource(spaceBookingRecord, {
  save: ({ me, input }) => {
    const space = spaces.get(input.spaceId)
    // Takes the booking type from the space, not from the input, so that the units have the same
    // form as those already taken. With the other form, no overlap would be found.
    const wanted = unitsOf({ ...input, bookType: space.bookType })
    // Dates in year-month-day form compare correctly as text. Today is still allowed, and a space
    // without an end date sets no upper limit.
    const isOpen = input.beginTime >= day() && input.endTime <= (space.endTime ?? input.endTime)
    // The list of units is empty when the stay ends before it begins, for example from evening (2)
    // to morning (0) of one day, where slice(2, 1) yields nothing.
    if (!space.isBook || !isOpen || !wanted.length) refuse('该空间在所选日期不开放预订')
    if (takenAt(space).some(unit => wanted.includes(unit))) refuse('所选时间已被预订，请重新选择')
    // The terms are spread after the input, so a price, status or payment state sent by the client
    // is overwritten.
    bookings.add({ ...input, ...termsFor(space, input), userId: me.id, createTime: now() })
  },
  spfindAppPageList: ({ me, input }) => page(bookings.where({ userId: me.id }), input),
})

// Payment can be taken only after approval and only once. Free bookings have isPay 2 and never
// qualify.
steps('共享办公', bookings, ({ userName, spaceName, beginTime }) => `${userName}：${spaceName} ${beginTime}`, {
  通过: statusStep('status', 0, 1),
  拒绝: statusStep('status', 0, 2),
  前台收款: { when: ({ status, isPay }) => status === 1 && isPay === 0, run: booking => void (booking.isPay = 1) },
})

recordsEntry('共享办公记录', 'shared-office', '/pages/service/space-booking/appointment-records')
