import type { ParkPeriod } from '@/api/parkOrder'
import type { ParkOrderDetail } from '@/api/parkOrderDetail'
import { codeTable, isCode, type CodeLabel } from '@/common/codeTable'
import { isPast, str2Time } from '@/common/dates'

const statusOf = codeTable({
  '-1': '系统取消',
  0: ['待审核', 'amber'],
  1: ['待核销', 'gold'],
  2: ['待使用', 'gold'],
  3: ['已使用', 'green'],
  4: ['进行中', 'gold'],
  5: '已结束',
  6: ['已完成', 'green'],
  7: '已取消',
  8: ['已拒绝', 'red'],
})

export function orderStatus(
  { status, payStatus }: Pick<ParkOrderDetail, 'status' | 'payStatus'>,
  unknown = '',
): CodeLabel {
  if (isCode(payStatus, 0)) return { label: '待付款', tone: 'amber' }
  const { label, tone } = statusOf(status)
  return { label: label || unknown, tone }
}

type Line = Pick<ParkOrderDetail, 'status'>

/**
 * The kind of QR code that the user shows: `write-off` for the staff to scan (核销), `door` to open the door. `undefined`
 * if an order with this status has none, or while the venue is out of use.
 */
export function codeKindOf(line: Line & Pick<ParkOrderDetail, 'isUse'>): 'write-off' | 'door' | undefined {
  if (isCode(line.isUse, 1)) return undefined
  if (awaitsWriteOff(line)) return 'write-off'
  return isCode(line.status, 2, 3, 4, 5) ? 'door' : undefined
}

export const awaitsWriteOff = (line: Line) => isCode(line.status, 1)
/**
 * Whether an order can be checked in (核销) by scanning its QR code: only if nothing is left to pay. From the list of the
 * venue's bookings, administrators can also check in unpaid orders.
 */
export const isReadyForScan = (line: Line & Pick<ParkOrderDetail, 'payStatus'>) =>
  awaitsWriteOff(line) && !isCode(line.payStatus, 0)
export const adminMayCancel = (line: Line) => isCode(line.status, 0, 1, 2)
export const userMayCancel = (line: Line & Pick<ParkOrderDetail, 'lastCancelTime'>, now = Date.now()) =>
  adminMayCancel(line) && now <= str2Time(line.lastCancelTime)

export const isOver = (periods: ParkPeriod[], now?: Date) => isPast(periods.at(-1)?.endTime, now)
/** Whether the order is for less than one whole period: it has only one period, which has begun but not ended. */
export const isCutShort = ([first, ...others]: ParkPeriod[], now?: Date) =>
  !others.length && isPast(first?.beginTime, now) && !isPast(first?.endTime, now)

export const periodText = ({ beginTime, endTime }: Pick<ParkOrderDetail, 'beginTime' | 'endTime'>) =>
  `${beginTime ?? ''}-${endTime ?? ''}`

export const contactNumber = (adminMobile: string | null) => adminMobile?.split(',')[0].trim() ?? ''
