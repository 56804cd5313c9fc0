import type { ContractedRoom } from '@/api/charge'
import { codeTable } from '@/common/codeTable'
import { getDayAll } from '@/common/dates'
import { minuteOf } from '@/common/minuteOf'

export const overtimeState = codeTable({ 0: ['审批中', 'amber'], 1: ['已通过', 'green'], 2: ['已拒绝', 'red'] })

export interface Period {
  startDate: string
  endDate: string
  /** The time, as "HH:mm", at which the air conditioning starts on each day, not only on `startDate`. */
  startTime: string
  endTime: string
}

/** False if `first` is later than `second`. True if either is still empty. */
export const compareTime = (first: string, second: string) => !first || !second || minuteOf(first) <= minuteOf(second)

const formatTimeStr = (minutes: number) => `${Math.floor(minutes / 60)}小时${minutes % 60}分`

/**
 * `total` is the duration over all days of the period. The form also sends `timeType`, which says on which of them the
 * air conditioning runs.
 */
export const overtimeFields = ({ startDate, endDate, startTime, endTime }: Period) => ({
  beginTime: `${startDate} ${startTime}:00`,
  endTime: `${endDate} ${endTime}:00`,
  total: formatTimeStr(getDayAll(startDate, endDate).length * (minuteOf(endTime) - minuteOf(startTime))),
})

export const roomFields = (rooms: ContractedRoom[]) => ({
  roomIds: rooms.map(({ roomId }) => roomId).join(','),
  roomNames: rooms.map(({ roomName }) => roomName).join(','),
  area: rooms.reduce((sum, { contractArea }) => sum + (parseFloat(String(contractArea)) || 0), 0).toFixed(2),
})
