import { addDays } from 'date-fns'
import type { ReservableRoom, ReservationTimeLimit, RoomReservation } from '@/api/reservation'
import { type CodeLabel, isCode } from '@/common/codeTable'
import { dayText, str2Time } from '@/common/dates'
import { readJson } from '@/common/json'
import { isAhead } from '@/features/room-booking/records'

const daysAhead = 14
const minutesOfMonth = 44640
const usualNeeds = ['电脑', '投影', '音响', '翻页笔']

export const planFormats = ['png', 'jpg', 'jpeg', 'doc', 'docx', 'pdf']

/** Whether the room is closed on all 14 days for which users can book it: today and the 13 days after. */
export const isSuspended = (
  { suspendBeginDate: first, suspendEndDate: last }: Pick<ReservableRoom, 'suspendBeginDate' | 'suspendEndDate'>,
  today = new Date(),
) => !!first && !!last && first.slice(0, 10) <= dayText(today) && last >= dayText(addDays(today, daysAhead - 1))

export function needsOf(demandValue: string | null | undefined): string[] {
  const needs = readJson(demandValue)
  return Array.isArray(needs) ? needs.filter(need => typeof need === 'string') : usualNeeds
}

export const remainTimeOf = (quota: ReservationTimeLimit | null | undefined) =>
  isCode(quota?.status, 0) ? Math.max(0, quota?.remain ?? 0) : minutesOfMonth

type Booking = Omit<
  RoomReservation,
  'id' | 'roomName' | 'title' | 'members' | 'reserveUserName' | 'refuseNote' | 'note' | 'attachment'
>

export function reservationState(booking: Booking, now = Date.now()): CodeLabel {
  const hasBegun = !isAhead(booking, 0, now)
  if (isCode(booking.approvalType, 3)) return { label: '已拒绝', tone: 'red' }
  if (isCode(booking.bookStatus, 2)) return { label: '已取消', tone: 'grey' }
  if (isCode(booking.approvalType, 1))
    return hasBegun ? { label: '已过期', tone: 'grey' } : { label: '审批中', tone: 'amber' }
  if (!hasBegun) return { label: '未开始', tone: 'green' }
  return now <= str2Time(booking.endTime) ? { label: '进行中', tone: 'gold' } : { label: '已结束', tone: 'grey' }
}

export const canCancel = (booking: Booking, now = Date.now()) =>
  !isCode(booking.bookStatus, 2) && isAhead(booking, booking.cancelTime ?? 0, now)

export const canAddPlan = (booking: Booking, now = Date.now()) =>
  isCode(booking.isActivity, 2) && ['审批中', '未开始'].includes(reservationState(booking, now).label)

export const hasDoorCode = (booking: Booking, now = Date.now()) =>
  isCode(booking.doorStatus, 1) &&
  !!booking.supplierDev &&
  ['未开始', '进行中'].includes(reservationState(booking, now).label)

/** The rows that a booking has both on its card and on its detail page. */
export const reservationRows = (booking: RoomReservation) => ({
  是否举办活动: isCode(booking.isActivity, 1) ? '是' : '否',
  开始时间: booking.startTime,
  结束时间: booking.endTime,
  预订人: booking.reserveUserName,
  审核意见: booking.refuseNote || '无',
  备注: booking.note || '无',
})
