/*
 * Builds complete booking rows, both for the samples and for bookings made in the app. The samples
 * take their price and business from the offers, and `used` and `refunded` are patches that put a
 * row into a later state.
 */
import type { StaffClubBooking } from '@/api/mpBodyBuilding'
import { fenText, toFen } from '@/common/money'
import { collection, day, filedFor, idOf, lastDayAt, now, people, phonesOf } from '../kit'
import { businesses } from './mpBusiness'
import { offerId, offers, type Offer } from './mpHaircutTony'

export type Booking = StaffClubBooking
export type Booker = { name: string; phone: string }

/**
 * The id depends on the offer and the time but not on the date, so the same slot on two days
 * shares one id. Whoever matches bookings by `timesId` must compare `applyDate` too.
 */
export const slotId = (offer: Offer, time: string) => idOf(`${offer.id}/${time}`)

/**
 * Every new row is open. `payStatus` is '0' if there is an amount to pay and '2' if there is none.
 * Names are copied from the offer and its business, so the row keeps them if these are renamed
 * later. A time that matches no period gives a `maxLimit` of 0.
 */
export function bookingOf(
  id: string,
  booker: Booker,
  offer: Offer,
  applyDate: string,
  time: string,
  fen: number,
): Booking {
  const { areaId, areaName, businessName, suitType } = businesses.get(offer.businessId)
  return {
    id,
    areaId,
    areaName,
    businessName,
    suitType,
    applyDate,
    businessId: offer.businessId,
    tonyId: offer.id,
    tonyName: offer.name,
    applyName: booker.name,
    phone: booker.phone,
    timesId: slotId(offer, time),
    timesName: time,
    maxLimit: offer.periods.find(([range]) => range === time)?.[1] ?? 0,
    qrcode: `333-${id}`,
    payStatus: fen ? '0' : '2',
    signType: 0,
    allowCancel: 0,
    receMoney: fenText(fen),
    realMoney: null,
    skuInfo: null,
    totalNum: null,
    note: null,
    createTime: now(),
    managerPhone: phonesOf('clubManager'),
  }
}

const { lin, chen, jiang } = people
export const used = { signType: 1, allowCancel: 1 }
export const refunded = { signType: 2, allowCancel: 1, payStatus: '3' }
const shirts = {
  skuInfo: JSON.stringify([{ skuItemInfo: [{ itemName: '衬衫' }] }, { skuItemInfo: [{ itemName: '隔天取' }] }]),
  totalNum: 3,
  receMoney: '45.00',
  realMoney: '45.00',
  note: '白色那件领口有咖啡渍',
}

/**
 * `days` counts from today: 0 is today and negative numbers lie in the past.
 */
type Sample = [booker: Booker, offer: string, days: number, time: string, rest?: Partial<Booking>]

/**
 * A function, so that `now` and `lastDayAt` are worked out afresh whenever the rows are built.
 */
const samples = (): Sample[] => [
  [chen, '器械训练区', 0, '12:00-13:30'],
  [lin, '私教体验课', 2, '19:00-20:00', { payStatus: '0', realMoney: null, createTime: now() }],
  [lin, '衣物干洗', 0, '12:00-13:00', shirts],
  [lin, '瑜伽小班', 1, '12:00-13:00'],
  [jiang, '羽毛球场', 0, '18:00-19:00'],
  [jiang, '精剪 · 阿杰', lastDayAt('10:00'), '10:00-11:00', used],
  [lin, '乒乓球台', lastDayAt('12:00'), '12:00-13:00', { signType: 4, allowCancel: 1 }],
  [chen, '瑜伽小班', -1, '18:00-19:00'],
  [lin, '洗剪吹 · 小美', -3, '18:00-19:00', used],
  [lin, '羽毛球场', -5, '20:00-21:00', refunded],
  ...[-6, -8, -10, -13, -15].map((days): Sample => [lin, '器械训练区', days, '12:00-13:30', used]),
  [lin, '摄影棚', 3, '14:00-15:00'],
  [lin, '播客录音间', 1, '16:00-17:00'],
  [lin, '样品前处理台', -2, '10:00-11:00', used],
  [lin, '共聚焦显微镜', -7, '14:00-15:00', { ...refunded, payStatus: '4' }],
  [lin, '摄影棚', -9, '10:00-11:00', refunded],
]

export const bookings = collection<Booking>('staff-club-booking', () =>
  samples().map(([booker, name, days, time, rest], index) => {
    const offer = offers.get(offerId(name))
    const fen = toFen(offer.price)
    // Later parts override earlier ones. 私教体验课 costs 99, so it first becomes paid; then its `rest`
    // makes it unpaid again and sets `createTime` to now, without which it could already have
    // expired. For a free offer, spreading `false` adds nothing.
    return {
      ...bookingOf(idOf(`staff-club-booking/${index}`), booker, offer, day(days), time, fen),
      ...(fen > 0 && { payStatus: '1', realMoney: fenText(fen) }),
      createTime: filedFor(days, `09:${59 - index}`),
      ...rest,
    }
  }),
)
