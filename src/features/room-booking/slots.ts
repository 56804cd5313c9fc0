import { isPast } from '@/common/dates'
import { minuteOf } from '@/common/minuteOf'
import type { ModalOptions } from '@/common/modal'

export interface RoomSlot {
  /** The text that stands for this time slot when a booking is sent to the backend. */
  value: string
  beginTime: string
  endTime: string
  disabled: boolean
}

export const inTimeOrder = (slots: readonly RoomSlot[]) =>
  [...slots].sort((a, b) => minuteOf(a.beginTime) - minuteOf(b.beginTime))

/** The slots in order of time, up to the first gap between them. */
export function firstRun(slots: readonly RoomSlot[]) {
  const sorted = inTimeOrder(slots)
  const gap = sorted.findIndex((slot, index) => index > 0 && sorted[index - 1].endTime !== slot.beginTime)
  return gap < 0 ? sorted : sorted.slice(0, gap)
}

export function spanOf(slots: readonly RoomSlot[]) {
  const sorted = inTimeOrder(slots)
  const begin = sorted[0]?.beginTime ?? ''
  const end = sorted.at(-1)?.endTime ?? ''
  return { begin, end, text: `${begin}-${end}` }
}

/**
 * The dialog that says why the chosen slots cannot be booked; undefined if they can. `remainTime` is the number of
 * minutes that the user's enterprise may still book in the month of `day`.
 */
export function slotFault(chosen: readonly RoomSlot[], day: string, remainTime = Infinity): ModalOptions | undefined {
  if (!chosen.length) return { title: '请选择预约时间段' }
  if (isPast(`${day} ${inTimeOrder(chosen)[0].endTime}`)) return { title: '所选时间段已过', content: '请重新选择.' }
  if (firstRun(chosen).length < chosen.length) return { title: '选中的时间不连续', content: '请重新选择.' }
  const checkdTime = chosen.reduce((sum, slot) => sum + minuteOf(slot.endTime) - minuteOf(slot.beginTime), 0)
  if (checkdTime <= remainTime) return undefined
  return { title: '可预订时长不足', content: `当月剩余预订时长为${remainTime}分钟，不可预订！` }
}
