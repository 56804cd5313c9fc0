/*
 * Holds the booking lines that the reservation handlers read and change, and builds a line from a
 * site, a date and a period. `lineFor` copies the venue's details, works out the price and sets
 * the starting status; its callers add the order id and the person. The samples are built the same
 * way and then given their later status. The steps at the end make the moves that belong to
 * neither the visitor nor the check-in.
 */
import type { ParkPeriod } from '@/api/parkOrder'
import type { ParkOrderDetail } from '@/api/parkOrderDetail'
import { str2Time, timeText } from '@/common/dates'
import { toFen } from '@/common/money'
import {
  collection,
  day,
  filedFor,
  idOf,
  now,
  people,
  recordsEntry,
  statusStep,
  steps,
  type SamplePerson,
} from '../kit'
import { sites, venueOf, type Site } from './parkInfo'

export type Line = ParkOrderDetail & ParkPeriod & { parkId: string; itemId: string; reserveDate: string }

export const minute = 60_000
export const hourText = (hour: number) => `${String(hour).padStart(2, '0')}:00`

export function lineFor(site: Site, reserveDate: string, { beginTime, endTime }: ParkPeriod, createTime = now()) {
  const { id: parkId, name: parkName, image, adminMobile, disabledInfo } = venueOf(site)
  // Counts in fen to keep decimals out of the sum: 19.9 yuan from 14:00 to 17:00 is 1990 × 3 =
  // 5970 fen, stored as 59.7. `parseInt` reads only the hour, so periods must begin and end on the
  // hour.
  const fen = toFen(site.unitPrice) * (parseInt(endTime) - parseInt(beginTime))
  // Payment starts at 0 when money is due and at 2 when there is nothing to pay. The last time to
  // cancel lies the site's limit before the start: with 120 minutes, a 09:00 booking can be
  // cancelled until 07:00. Without a limit it is the start itself.
  return {
    parkId,
    parkName,
    image,
    adminMobile,
    disabledInfo,
    isUse: disabledInfo ? 1 : 0,
    itemId: site.itemId,
    resourceId: site.id,
    resourceName: site.name,
    reserveDate,
    beginTime,
    endTime,
    price: fen / 100,
    status: 1,
    payStatus: fen ? 0 : 2,
    payTime: null,
    createTime,
    orderTime: createTime,
    lastCancelTime: timeText(new Date(str2Time(`${reserveDate} ${beginTime}`) - (site.cancelLimit ?? 0) * minute)),
  }
}

const { lin, chen, jiang } = people
const samples: [
  who: SamplePerson,
  site: string,
  days: number,
  from: number,
  to: number,
  status: number,
  isUnpaid?: true,
][] = [
  [chen, '1 号场', 1, 19, 21, 1],
  [lin, '2 号场', 1, 18, 20, 1],
  [lin, '东半场', 0, 8, 22, 2],
  [lin, '湖景营位', 3, 14, 17, 1, true],
  [lin, '中心球场', 2, 9, 10, 2],
  [jiang, '3 号场', 2, 20, 21, 2],
  [lin, '训练泳道', 2, 19, 20, 1],
  [lin, '主舞台', 5, 15, 17, 0],
  [lin, '1 号台', -1, 13, 14, 5],
  [lin, '1 号场', -2, 19, 20, 6],
  [chen, '西半场', -3, 18, 20, 6],
  [lin, '五人制球场', -5, 19, 21, 3],
  [lin, '4 号场', -8, 20, 21, 7],
  [lin, '临窗研讨间', -12, 10, 12, 8],
  [lin, '木平台', -20, 8, 9, -1],
]

export const lines = collection<Line>('park-order', () =>
  samples.map(([who, name, days, from, to, status, isUnpaid], index) => {
    // Site names repeat across venues, so the first match counts: 中心球场 means the one in 云谷体育公园.
    const site = sites.where({ name })[0]
    const createTime = filedFor(days, '10:16')
    const line = lineFor(site, day(days), { beginTime: hourText(from), endTime: hourText(to) }, createTime)
    // Samples with a price count as paid when they were filed, unless they are marked unpaid. The
    // sample with a negative status also loses its image and its cancelling time.
    return {
      ...line,
      ...(line.price > 0 && !isUnpaid && { payStatus: 1, payTime: createTime }),
      ...(status < 0 && { image: null, lastCancelTime: null }),
      orderId: idOf(`park-order/whole/${index}`),
      userName: who.name,
      phone: who.phone,
      status,
    }
  }),
)

/**
 * Used by the desk payment step and by check-in. It leaves the booking status alone, so paying and
 * checking in stay separate.
 */
export function takePayment(line: Line) {
  Object.assign(line, { payStatus: 1, payTime: now() })
}

// A line awaiting approval goes from 0 to 2 or 8, and an approved one through 3 and 4 to 5, or
// straight from 2 to 4. No step moves a line on from status 1: that is done by check-in, which
// sets 6, or by cancelling.
steps(
  '公园预订',
  lines,
  line => `${line.userName}：${line.parkName} ${line.resourceName} ${line.reserveDate} ${line.beginTime}`,
  {
    前台收款: { when: line => line.payStatus === 0, run: takePayment },
    通过: statusStep('status', 0, 2),
    拒绝: statusStep('status', 0, 8),
    刷码入场: statusStep('status', 2, 3),
    开场: statusStep('status', [2, 3], 4),
    结束: statusStep('status', 4, 5),
  },
)

recordsEntry('公园预订记录', 'park', '/pages/service/park-reservation/records')
