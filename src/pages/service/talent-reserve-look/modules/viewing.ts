import type { TalentArea } from '@/api/talentArea'
import type { DayCounts } from '@/api/talentReserve'
import { codeTable } from '@/common/codeTable'
import { compareToday, getDayAll, getToday, isPast, readTime } from '@/common/dates'

export const timeSlots = ['上午9~11', '下午14~17']
const slotEnds = ['11:00', '17:00']

/** The slots of a day that are not over yet. */
export const slotsToCome = (day: string, now = new Date()) =>
  timeSlots.filter((_, slot) => !isPast(`${day} ${slotEnds[slot]}`, now))

export const getTimeType = codeTable(Object.fromEntries(timeSlots.entries()))
export const getHandleStatus = codeTable({ 0: ['已申请', 'amber'], 1: ['已通过', 'green'], 2: ['已拒绝', 'red'] })

export interface DayMark {
  date: string
  /** The text below the day's number in the calendar. */
  info: string
  data: { enableReserve: boolean; restCount: number; msg?: string }
}

const weekend: Partial<Record<number, string>> = { 6: '周六', 0: '周天' }

function markOf(date: string, area: TalentArea, booked = 0): DayMark {
  const closedFor = area.dayStr?.includes(date) ? '节假日' : weekend[readTime(date)!.getDay()]
  if (closedFor) {
    const msg = `${closedFor}不支持预约，请您选择其他日期`
    return { date, info: '休', data: { enableReserve: false, restCount: 0, msg } }
  }
  const restCount = Math.max(0, (Number(area.maxPeople) || 0) - booked)
  const data = booked ? { enableReserve: restCount > 0, msg: '预约人数已满' } : { enableReserve: true }
  return { date, info: `可约${restCount}`, data: { ...data, restCount } }
}

/** Marks for the calendar: one for each remaining day of the estate's viewing period, closed days included. */
export function dayMarks(area: TalentArea, counts: Record<string, number> | null): DayMark[] {
  const first = compareToday(area.beginTime) ? getToday() : area.beginTime
  return getDayAll(first, area.endTime)
    .filter(date => slotsToCome(date).length)
    .map(date => markOf(date, area, Number(counts?.[date]) || 0))
}

/**
 * Called with the newest counts for a day that looked free in the calendar. Returns why the day cannot be booked, or
 * undefined if it can.
 */
export function dayObstacle({ maxPeople }: Pick<TalentArea, 'maxPeople'>, date: string, counts: DayCounts) {
  if (counts.alreadyReserveCount > 0) {
    return { title: '已有预约记录', content: `您在${date}已经预约过,不允许重复预约！` }
  }
  if (counts.dateTotalCount >= Number(maxPeople)) {
    return { title: '预约人数已满', content: `${date}预约人数已满,请尝试选择其他日期预约看房` }
  }
  return undefined
}
