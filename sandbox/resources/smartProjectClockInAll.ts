/*
 * Generates clock-ins for two staff members and sums them up by month and by day. Both summaries
 * select records through `clockIns` by the beginning of the time text. The monthly one relies on
 * the records being sorted from newest to oldest, also within a day.
 */
import { differenceInMinutes, isWeekend } from 'date-fns'
import * as api from '@/api/smartProjectClockInAll'
import { readTime, str2Time } from '@/common/dates'
import { at, collection, day, orNull, page, picture, resource, staff, type StaffName } from '../kit'

type Person = (typeof staff)[StaffName]
type Stored = api.AttendanceRecord & { userId: string }

/**
 * `start` and `end` include seconds because they are compared as text with the result of `timeOf`.
 */
const shift = { clockInTimeName: '白班', scheduling: '（09:00-18:00）', start: '09:00:00', end: '18:00:00' }
/**
 * Looks only at the day of the week, so a public holiday from Monday to Friday counts as a working
 * day.
 */
const isWorkday = (date: string) => !isWeekend(str2Time(date))

/**
 * `days` is zero or negative. An odd one leaves -1 after `% 2`, which is truthy and selects the
 * first device.
 */
const clockIn = (person: Person, code: string, days: number, time: string, status = 1, photos: string[] = []) => ({
  userId: person.id,
  createTime: at(days, time),
  status,
  userName: person.name,
  userCode: code,
  projectName: '云谷智能科技驻场项目',
  departmentName: person.department,
  clockInProjectName: '云谷园区三号楼',
  deviceName: days % 2 ? '三号楼大堂东侧闸机' : '三号楼 B1 电梯厅考勤机',
  deviceSn: days % 2 ? 'YG3-E-20417' : 'YG3-B1-20433',
  note: status === 2 ? '未在排班时间内打卡' : '',
  inPicture: photos.length ? picture(photos, 'face') : '',
})

/**
 * The clock-ins of two months of working days, the newest first. Most are on time, but some record that a person came
 * late or left early.
 */
const records = collection<Stored>('clockIn', () =>
  Array.from({ length: 60 }, (_, days) => -days)
    .filter(days => isWorkday(day(days)))
    .flatMap(days => [
      days % 9 === -4
        ? clockIn(staff.lin, 'YG0126', days, '16:42', 2)
        : clockIn(staff.lin, 'YG0126', days, days > -30 ? '18:26' : '18:04', 1, ['林可 下班']),
      days % 7 === -2
        ? clockIn(staff.lin, 'YG0126', days, '09:17', 2, ['林可 大堂'])
        : clockIn(staff.lin, 'YG0126', days, '08:52', 1, days % 3 ? ['林可'] : ['林可 正面', '林可 侧面']),
      clockIn(staff.chen, 'YG0311', days, '08:47'),
    ])
    .filter(({ createTime }) => readTime(createTime)! <= new Date()),
)

/**
 * `date` may be a month or a full day, since it only has to match the start of `createTime`.
 */
const clockIns = (userId: string, date: string) =>
  records.where({ userId }).filter(({ createTime }) => createTime.startsWith(date))

const timeOf = ({ createTime }: Stored) => createTime.slice(11)

resource(api, {
  findPageList: ({ me, input }) => page(records.where({ userId: me.id }), input),

  findCollectionMonthByApp: ({ me, input }) => {
    const dates = clockIns(me.id, input.yearMonth).map(({ createTime }) => createTime.slice(0, 10))
    // The last entry of a day is the earliest clock-in and entry 0 the latest. A day with a single
    // clock-in has no working time and is left out of all three figures.
    const days = [...new Set(dates)]
      .map(date => clockIns(me.id, date))
      .flatMap(entries => (entries.length > 1 ? [{ first: entries.at(-1)!, last: entries[0] }] : []))
    // From 08:52 to 18:26 is 574 minutes, which as the only day gives a `workTime` of '9.6' hours.
    const minutes = days.reduce(
      (sum, { first, last }) => sum + differenceInMinutes(readTime(last.createTime)!, readTime(first.createTime)!),
      0,
    )
    // Without complete days the average would divide by zero, so it is 0. Clocking in at 09:00:00
    // sharp is not late, nor is leaving at 18:00:00 early.
    return {
      workTime: days.length ? (minutes / 60 / days.length).toFixed(1) : 0,
      lateCount: days.filter(({ first }) => timeOf(first) > shift.start).length,
      leaveEarlyCount: days.filter(({ last }) => timeOf(last) < shift.end).length,
    }
  },

  findCollectionDayByApp: ({ me, input }) => {
    const clockInAllList = clockIns(me.id, input.dayDate)
    // A weekend shows no shift, but clock-ins made on it are still listed.
    const { clockInTimeName, scheduling } = isWorkday(input.dayDate) ? shift : { clockInTimeName: '', scheduling: '' }
    return {
      clockInTimeName,
      scheduling,
      clockInAllCount: clockInAllList.length,
      clockInAllList: orNull(clockInAllList),
    }
  },
})
