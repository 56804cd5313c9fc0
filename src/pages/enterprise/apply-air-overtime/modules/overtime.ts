import type { ContractedRoom } from '@/api/charge'
import { codeTable } from '@/common/codeTable'
import { getDayAll } from '@/common/dates'

export const overtimeState = codeTable({ 0: ['审批中', 'amber'], 1: ['已通过', 'green'], 2: ['已拒绝', 'red'] })

export interface Period {
  startDate: string
  endDate: string
  /** "HH:mm", on each of the days. */
  startTime: string
  endTime: string
}

function secondsOf(time: string) {
  const [hours, minutes] = time.split(':').map(Number)
  return hours * 3600 + minutes * 60
}

/** In order, unless both times are set and the first is the later one. */
export const compareTime = (first: string, second: string) => !first || !second || secondsOf(first) <= secondsOf(second)

const formatTimeStr = (seconds: number) => `${Math.floor(seconds / 3600)}小时${Math.floor(seconds / 60) % 60}分`

/** Every day of the range counts, whatever the type of time. */
export const totalTime = ({ startDate, endDate, startTime, endTime }: Period) =>
  formatTimeStr(getDayAll(startDate, endDate).length * (secondsOf(endTime) - secondsOf(startTime)))

export const roomFields = (rooms: ContractedRoom[]) => ({
  roomIds: rooms.map(({ roomId }) => roomId).join(','),
  roomNames: rooms.map(({ roomName }) => roomName).join(','),
  area: rooms.reduce((sum, { contractArea }) => sum + (parseFloat(String(contractArea)) || 0), 0).toFixed(2),
})
