import { addMinutes } from 'date-fns'
import { timeText } from '@/common/dates'
import { at, nextDays, now, refuse } from '../kit'

/** What meeting rooms and venues share: slots of a day, and bookings that hold them. */

export interface Period {
  startTime: string
  endTime: string
}

export const bookableDays = () => nextDays(14)

export const hours = (days: number, from: string, to: string) => ({ startTime: at(days, from), endTime: at(days, to) })

export const inMinutes = (minutes: number) => timeText(addMinutes(new Date().setSeconds(0), minutes))

/**
 * Moves a booking so that it begins in ten minutes. Its door code can then be tried: people get it only shortly before
 * the booking begins.
 */
export const bringForward = (booking: Period) =>
  void Object.assign(booking, { startTime: inMinutes(10), endTime: inMinutes(70) })

const clock = (minutes: number) =>
  [Math.floor(minutes / 60), minutes % 60].map(part => String(part).padStart(2, '0')).join(':')

export const slotsBetween = (firstHour: number, lastHour: number, minutes: number) =>
  Array.from({ length: ((lastHour - firstHour) * 60) / minutes }, (_, index) => {
    const begin = firstHour * 60 + index * minutes
    return { beginTime: clock(begin), endTime: clock(begin + minutes) }
  })

type Slot = ReturnType<typeof slotsBetween>[number]

/** The slots of a day. Those that a booking holds, and those that have already begun, are `disabled`. */
export const slotsOn = <Booking extends Period>(date: string, slots: Slot[], held: Booking[]) =>
  slots.map(slot => {
    const [begin, end] = [`${date} ${slot.beginTime}:00`, `${date} ${slot.endTime}:00`]
    const holder = held.find(({ startTime, endTime }) => startTime < end && endTime > begin)
    return { ...slot, holder, disabled: !!holder || begin <= now() }
  })

export const dayStatus = (slots: { disabled: boolean }[]) => {
  if (!slots.length) return '2'
  return slots.every(({ disabled }) => disabled) ? '1' : '0'
}

/**
 * The time from the first to the last of the `wanted` slots. Refuses them unless all are free and follow one another.
 */
export function freeRun(
  date: string,
  slots: (Slot & { disabled: boolean })[],
  wanted: string[],
  joint: string,
): Period {
  const run = slots.filter(({ beginTime, endTime }) => wanted.includes(`${beginTime}${joint}${endTime}`))
  if (!run.length || run.length !== wanted.length) refuse('所选时间段不可预约')
  if (run.some((slot, index) => index && run[index - 1].endTime !== slot.beginTime)) refuse('所选时间段不连续')
  if (run.some(({ disabled }) => disabled)) refuse('所选时间段已被预订，请重新选择')
  return { startTime: `${date} ${run[0].beginTime}:00`, endTime: `${date} ${run.at(-1)!.endTime}:00` }
}

export function checkMeeting(title: string, headCount: string, capacity: number) {
  if (!title.trim() || !(Number(headCount) > 0)) refuse('请填写会议主题和人数')
  if (Number(headCount) > capacity) refuse(`最多容纳${capacity}人`)
}
