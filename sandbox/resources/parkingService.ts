/*
 * Follows vehicles through the car parks: looks up a stay by its plate, works out what is due,
 * takes the payment and lets the vehicle leave. The fee is not stored but computed from the entry
 * time on each request, so it grows while the vehicle stays. A payment adds to `paidFen` and opens
 * a short time to leave, and the exit step is open only while nothing is due. Amounts are kept in
 * fen and turned into text for the records.
 */
import { addMinutes, differenceInMinutes } from 'date-fns'
import * as common from '@/api/common'
import type { ParkingInfo, ParkingInOutRecord } from '@/api/parkingService'
import { readTime, timeText } from '@/common/dates'
import { fenText } from '@/common/money'
import {
  collection,
  idOf,
  minutesAgo,
  now,
  openPayOrder,
  payable,
  plainOperation,
  refuse,
  resource,
  steps,
} from '../kit'

// The parking service, which the app reaches under /parking-api, and `getParkingPlace`, which belongs to the park's own
// backend.

const carParks = collection<ParkingInfo & common.ParkingPlaceItem>('car-park', () =>
  (
    [
      ['1 号楼地下停车场', 320, 186],
      ['2 号楼地下停车场', 200, 25],
      ['3 号楼地下停车场', 260, 12],
      ['东门访客停车场', 100, 50],
      ['西门地面停车场', 100, 49],
      ['会议中心停车场', 100, 10],
      ['人才公寓停车场', 180, 19],
      ['体育馆停车场', 60, 60],
      ['商业街停车场', 80, 0],
      ['新能源充电车场', 48, 17],
      ['保税区货车停车场', 40, 29],
      ['北区停车场（改造中）', 0, 0],
    ] as const
  ).map(([sysParkingName, sumCount, oddPlace], index) => ({
    sysParkingName,
    sumCount: String(sumCount),
    oddPlace: String(oddPlace),
    contract: index % 2 ? null : '赵师傅',
    phone: `0755-8600${1300 + index}`,
  })),
)

/**
 * One visit of one vehicle. After the exit the row stays with `hasLeft` set, and a new entry
 * replaces it.
 */
interface Stay {
  id: string
  carNumber: string
  sysParkingId: string
  enterTime: string
  /** Whether the vehicle is large, as the driver stated when last asking for the fee. */
  isLarge: boolean
  /**
   * The sum of all payments during this stay, since a vehicle that stays on may have to pay again.
   */
  paidFen: number
  /**
   * The end of the time to leave that the last payment gave, or null while no such time is
   * running.
   */
  effectiveTime: string | null
  hasLeft: boolean
}

const freeMinutes = 30
const minutesToLeave = 15
const unreadPlate = '粤B44444'

/**
 * The starting values of a stay that began the given number of minutes ago. The samples and the
 * step for a new entry share them, so both begin unpaid.
 */
const entering = (minutes: number) => ({
  enterTime: minutesAgo(minutes),
  isLarge: false,
  paidFen: 0,
  effectiveTime: null,
  hasLeft: false,
})
/**
 * The minus sign turns "minutes ago" into a time 15 minutes ahead.
 */
const leaveBy = () => minutesAgo(-minutesToLeave)

/**
 * Changes these two cars whenever somebody asks for their fee: the first has always just come in, the second has always
 * just paid.
 */
const renewed: Partial<Record<string, () => Partial<Stay>>> = {
  粤B66666: () => ({ enterTime: minutesAgo(2) }),
  // The 1000 fen already paid on this stay equal two hours begun, which is what 95 minutes cost a
  // small car.
  粤B88888: () => ({ enterTime: minutesAgo(95), effectiveTime: leaveBy() }),
}

const stays = collection<Stay>('parking-stay', () => [
  { carNumber: '粤B12345', sysParkingId: idOf('car-park/0'), ...entering(130) },
  { carNumber: '粤BD12345', sysParkingId: idOf('car-park/9'), ...entering(310) },
  { carNumber: '粤B66666', sysParkingId: idOf('car-park/3'), ...entering(2) },
  { carNumber: '粤B88888', sysParkingId: idOf('car-park/2'), ...entering(95), paidFen: 1000 },
  { carNumber: unreadPlate, sysParkingId: idOf('car-park/1'), ...entering(70) },
])

/**
 * The fee that is still due: 5 yuan for each hour begun, or 10 yuan an hour for a large vehicle, less what was paid.
 * Nothing is due in the first half hour, in the time to leave after a payment, or once the vehicle has left.
 */
function dueFen({ enterTime, effectiveTime, isLarge, paidFen, hasLeft }: Stay) {
  // An entry time that cannot be read counts as now, so the stay falls into the free time.
  const minutes = differenceInMinutes(new Date(), readTime(enterTime) ?? new Date())
  if (hasLeft || minutes < freeMinutes || (effectiveTime && now() <= effectiveTime)) return 0
  // After 130 minutes three hours have begun: 1500 fen, or 3000 for a large vehicle. The free half
  // hour is not deducted later, so minute 30 already costs a full hour. If 1500 fen were paid and
  // the stay reaches 185 minutes, 2000 − 1500 = 500 are due. The lower limit of 0 matters when a
  // vehicle paid as large is then stated to be small.
  return Math.max(0, Math.ceil(minutes / 60) * (isLarge ? 1000 : 500) - paidFen)
}

const recordOf = (stay: Stay): ParkingInOutRecord => ({
  id: stay.id,
  carNumber: stay.carNumber,
  sysParkingId: stay.sysParkingId,
  sysParkingName: carParks.get(stay.sysParkingId).sysParkingName,
  enterTime: stay.enterTime,
  realCharge: fenText(dueFen(stay)),
  orderMoney: stay.paidFen ? fenText(stay.paidFen) : null,
  effectiveTime: stay.effectiveTime,
})

plainOperation('POST', '/parking-server/parkingInOutRecord/common/findChargeByCarNumber', ({ text }) => {
  // Stays that have ended are passed over, so a plate that has left gives null and not its old
  // record.
  const stay = stays.rows.find(({ carNumber, hasLeft }) => carNumber === text('carNumber') && !hasLeft)
  if (!stay) return null
  if (stay.carNumber === unreadPlate) refuse('车牌识别异常，请到收费处人工查询')
  // Both changes must come before `recordOf`, which computes the fee from them. The stated size is
  // stored on the stay, so the later payment is charged at the same rate.
  Object.assign(stay, renewed[stay.carNumber]?.(), { isLarge: text('largeCar') === '1' })
  return recordOf(stay)
})
plainOperation('GET', '/es-server/parkingInOutRecord/findById', ({ id }) => recordOf(stays.get(id)))
plainOperation('GET', '/parking-server/parking/findById', ({ id }) => carParks.get(id))

plainOperation('POST', '/pay-server/pay/getPayOrderInfo', ({ me, text }) => {
  const stay = stays.get(text('bizId'))
  // The amount is computed here and not taken from the request. `||` turns a fee of 0 into a
  // refusal, so no order is opened for nothing.
  const totalFee = dueFen(stay) || refuse('无需缴费，请直接离场')
  const order = openPayOrder({ orderType: 'parking', recordIdSystem: stay.id, body: text('name'), totalFee }, me)
  return { payLaunchKey: JSON.stringify(order) }
})

// The fee is worked out again from the stay that the order names, because an hour may have begun
// since the order was opened.
payable('parking', ({ recordIdSystem, totalFee }) => {
  const stay = stays.get(recordIdSystem)
  return {
    fee: dueFen(stay) || refuse('无需缴费，请直接离场'),
    // Adds the amount of the order, not the fee of this moment, to what was paid before. The time
    // to leave starts when the payment settles.
    settle: () => Object.assign(stay, { paidFen: stay.paidFen + Number(totalFee), effectiveTime: leaveBy() }),
  }
})

resource(common, {
  // The answer is a JSON text, with the counts as strings. Only the form of `custCode` is tested:
  // six digits give `resCode` 1, while the list of places is sent either way.
  getParkingPlace: ({ input }) =>
    JSON.stringify({
      resCode: /^\d{6}$/.test(input.custCode) ? '1' : '0',
      datas: carParks.rows.map(({ sysParkingName, sumCount, oddPlace }) => ({ sysParkingName, sumCount, oddPlace })),
    }),
})

steps('临时停车', stays, stay => `${stay.carNumber}：${stay.hasLeft ? '已出场' : `待缴 ${fenText(dueFen(stay))} 元`}`, {
  出场: { when: stay => !stay.hasLeft && !dueFen(stay), run: stay => void (stay.hasLeft = true) },
  多停一小时: {
    when: stay => !stay.hasLeft,
    run: stay => {
      // Waiting is imitated by moving the entry back: a stay of 130 minutes becomes 190, and its
      // fee rises from 1500 to 2000 fen.
      stay.enterTime = timeText(addMinutes(readTime(stay.enterTime) ?? new Date(), -60))
      // Without this a running time to leave would keep the fee at 0 in spite of the added hour.
      stay.effectiveTime = null
    },
  },
  再次入场: {
    when: stay => stay.hasLeft,
    run: ({ id, carNumber, sysParkingId }) => {
      // The old row is replaced and not reset, so earlier payments and the old time to leave do
      // not count towards the new stay.
      stays.remove(id)
      stays.add({ carNumber, sysParkingId, ...entering(0) })
    },
  },
})
