/*
 * Runs the bookings for viewing talent housing: which areas there are, how full each day is, and
 * new appointments. The counts are worked out from `appointments` on each call, so a new booking
 * takes up its place at once and a refused one gives it back. The sample appointments refer to the
 * first estate, so that one has to stay in front.
 */
import { addBusinessDays, isWeekend } from 'date-fns'
import * as talentArea from '@/api/talentArea'
import * as api from '@/api/talentReserve'
import { dayText, readTime } from '@/common/dates'
import {
  collection,
  day,
  enterprises,
  idOf,
  orNull,
  page,
  people,
  picture,
  recordsEntry,
  refuse,
  resource,
  statusStep,
  steps,
} from '../kit'

type Appointment = api.ViewingAppointment & { userId: string }

/**
 * Counts from today in days from Monday to Friday. With the nonzero counts used here, the result
 * is never a Saturday or Sunday, which `isOpenOn` would reject.
 */
const workday = (days: number) => dayText(addBusinessDays(new Date(), days))

const estates = collection<talentArea.TalentArea>('talent-area', () => [
  {
    areaName: '云谷人才公寓',
    cover: picture('office-building deciduous-tree house', 'banner'),
    beginTime: day(-60),
    endTime: workday(14),
    maxPeople: 5,
    dayStr: workday(6),
    note: '请携带本人身份证，在 1 栋大堂集合。',
    isOpen: 0,
  },
  {
    areaName: '湖畔青年社区',
    cover: picture('houses sailboat evergreen-tree', 'banner'),
    beginTime: day(5),
    endTime: day(45),
    maxPeople: '8',
    dayStr: null,
    note: null,
    isOpen: 0,
  },
  {
    areaName: '松岭专家楼',
    cover: null,
    beginTime: day(-120),
    endTime: day(-15),
    maxPeople: 3,
    dayStr: null,
    note: '本期看房已结束，下一期开放时间另行通知。',
    isOpen: null,
  },
])

const appointments = collection<Appointment>('talent-viewing', () => {
  const sample = (
    who: { id: string; name: string; phone: string },
    days: number,
    handleStatus: number,
    note: string | null = null,
  ) => ({
    userId: who.id,
    areaId: estates.rows[0].id,
    areaName: estates.rows[0].areaName,
    appointedTime: workday(days),
    timeType: Math.abs(days) % 2,
    applicantName: who.name,
    applicantPhone: who.phone,
    enterpriseName: enterprises.yungu.name,
    note,
    handleStatus,
  })
  const others = ['许知远', '唐雨桐', '高远', '沈嘉宁', '陆一鸣'].map((name, index) => ({
    id: idOf(name),
    name,
    phone: `1390013900${index}`,
  }))
  // Each pair is a number of workdays ahead and a number of visitors. The first estate takes five
  // people a day, so the next workday is full, while the last open day, 14 workdays ahead, has one
  // place left.
  const crowds = [
    [1, 5],
    [2, 2],
    [4, 3],
    [14, 4],
  ]
  return [
    sample(people.lin, 3, 0, '想看朝南的两室一厅'),
    sample(people.lin, -8, 1, '两人同行'),
    sample(people.lin, -21, 2),
    ...crowds.flatMap(([days, count]) => others.slice(0, count).map(who => sample(who, days, 1))),
  ]
})

/** The appointments that take up a place on their day: those that await the park's decision, and the confirmed ones. */
const holdingPlaces = (areaId: string) => appointments.where({ areaId, handleStatus: [0, 1] })

/**
 * Counts the places taken on one day, by this person and by everybody. Refused appointments are
 * already left out by `holdingPlaces`.
 */
function countsOf(userId: string, areaId: string, date: string) {
  const ofDay = holdingPlaces(areaId).filter(({ appointedTime }) => appointedTime === date)
  return { alreadyReserveCount: ofDay.filter(row => row.userId === userId).length, dateTotalCount: ofDay.length }
}

/**
 * Dates are compared as text, which works because the year comes first, then month and day. The
 * first and last day are both included, and an area without either of them is closed. `dayStr`
 * names single closed days; null closes none.
 */
function isOpenOn({ beginTime, endTime, dayStr }: talentArea.TalentArea, date: string) {
  const time = readTime(date)
  if (!time || !beginTime || !endTime) return false
  return date >= day(0) && date >= beginTime && date <= endTime && !isWeekend(time) && !dayStr?.includes(date)
}

resource(talentArea, { areaOptionList: () => orNull(estates.rows) })

resource(api, {
  getDateCountList: ({ input }) => {
    const counts: Record<string, number> = {}
    for (const { appointedTime: date } of holdingPlaces(input.areaId)) {
      // Days without appointments get no key at all, rather than a 0. Both ends of the range
      // count.
      if (date >= input.startDate && date <= input.endDate) counts[date] = (counts[date] ?? 0) + 1
    }
    return counts
  },
  getCountByDate: ({ me, input }) => countsOf(me.id, input.areaId, input.date),
  save: ({ me, input }) => {
    const estate = estates.get(input.areaId)
    const { alreadyReserveCount, dateTotalCount } = countsOf(me.id, estate.id, input.appointedTime)
    // Each check has to pass before anything is stored. The closed date comes first, so a closed
    // day is reported as such even if it is also full.
    if (!isOpenOn(estate, input.appointedTime)) refuse('该日期不开放预约')
    if (alreadyReserveCount) refuse('您当天已有预约，不允许重复预约')
    // `maxPeople` can be a number or text such as '8', hence the conversion. With a limit of 5, a
    // count of 4 still lets the fifth person in, and a count of 5 refuses the sixth.
    if (dateTotalCount >= Number(estate.maxPeople)) refuse('当天预约人数已满')
    // The fields after the spread replace any of the same name in the input, so an appointment
    // starts undecided and belongs to the caller.
    appointments.add({ ...input, areaName: estate.areaName, note: input.note || null, userId: me.id, handleStatus: 0 })
  },
  findPageList: ({ me, input }) => page(appointments.where({ userId: me.id }), input),
})

// Both steps start from 0. Confirming (1) keeps the place taken, while refusing (2) frees it,
// since `holdingPlaces` looks for 0 and 1 only.
steps('预约看房', appointments, row => `${row.applicantName}：${row.areaName} ${row.appointedTime}`, {
  通过: statusStep('handleStatus', 0, 1),
  拒绝: statusStep('handleStatus', 0, 2),
})

recordsEntry('看房预约', 'house-viewing', '/pages/service/talent-reserve-look/records', { menuCode: 'talent-viewings' })
