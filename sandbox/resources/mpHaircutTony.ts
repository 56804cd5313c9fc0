/*
 * Holds what can be booked at each business, with its periods, prices and option groups, and
 * answers the requests for it. A stored offer has only the id of its business; `shown` joins the
 * two and works out the open dates for every answer. The booking code reads the same collection
 * and calls `openDatesOf` as well, so the dates that are shown and those that are accepted follow
 * one rule.
 */
import { isWeekend } from 'date-fns'
import * as api from '@/api/mpHaircutTony'
import { str2Time } from '@/common/dates'
import {
  collection,
  hasRole,
  idOf,
  nextDays,
  orNull,
  page,
  picture,
  resource,
  statusStep,
  steps,
  type Call,
} from '../kit'
import { businesses, businessId } from './mpBusiness'

/**
 * A time range, the number of places (名额) that can be booked in it, and how many of them regular guests take every day.
 */
type Period = [time: string, limit: number, regulars?: number]

/**
 * `openDates` and `businessName` are missing because `shown` derives them. `periods` is for the
 * server side: it is removed from joined offers, and the app gets the slots through
 * `findTimesList`.
 */
export type Offer = Omit<api.StaffClubResource, 'openDates' | 'businessName'> & {
  businessId: string
  periods: Period[]
}

/**
 * The business isn't part of the id, so an offer's name must be unique across all businesses.
 */
export const offerId = (name: string) => idOf(`club-offer/${name}`)

/**
 * Makes periods of one hour: a start of 9 gives 09:00-10:00. The padding matters, because the ends
 * of periods are compared as text and the whole text goes into the slot's id.
 */
const hours = (limit: number, ...starts: number[]) =>
  starts.map((start): Period => [[start, start + 1].map(hour => `${hour}:00`.padStart(5, '0')).join('-'), limit])

/**
 * An item's id includes the name of its group, so equal item names in different groups don't
 * clash. Options keep the order in which they are written, but a name made only of digits would
 * move to the front, as integer keys do in any object.
 */
const group = (name: string, prices: Record<string, number>): api.SkuGroup => ({
  id: idOf(`club-sku/${name}`),
  name,
  skuItemInfo: Object.entries(prices).map(([itemName, price]) => ({
    id: idOf(`${name}/${itemName}`),
    itemName,
    price,
  })),
})

/**
 * Without its own `periods`, an offer has six one-hour periods with three places each. `rest`
 * comes last, so it can replace every default.
 */
const offer = (business: string, name: string, subject: string, rest: Partial<Offer> = {}): Offer => ({
  id: offerId(name),
  businessId: businessId(business),
  name,
  avatar: subject ? picture(subject, 'square') : null,
  price: null,
  bookable: 1,
  status: 1,
  bookGuide: null,
  bookingTimes: null,
  noteIntro: null,
  orderIntro: null,
  skuInfo: null,
  gateType: null,
  periods: hours(3, 10, 12, 14, 16, 18, 20),
  ...rest,
})

/**
 * The periods of 器械训练区 cover the edge cases: a limit of 0 has no place at all, 20 regulars out of
 * 20 make a period full, and 19 out of 20 leave a single place. Prices may be null, a number or a
 * text, so convert them before calculating.
 */
export const offers = collection<Offer>('club-offer', () => [
  offer('云谷健身房', '器械训练区', 'person-lifting-weights', {
    bookGuide: '请穿运动鞋入场，器械用后归位。\n身体不适或饮酒后请勿训练。\n不能到场请提前取消，把名额留给同事。',
    noteIntro: '需要教练指导请在这里说明',
    orderIntro: '到场后向前台出示预约二维码，储物柜免费使用。',
    periods: [
      ['09:00-10:30', 20, 3],
      ['10:30-12:00', 20, 6],
      ['12:00-13:30', 20, 14],
      ['14:00-15:30', 0],
      ['18:00-19:30', 20, 20],
      ['19:30-21:00', 20, 19],
    ],
  }),
  offer('云谷健身房', '瑜伽小班', 'person-in-lotus-position', { price: 0, periods: hours(12, 12, 18, 20) }),
  offer('云谷健身房', '私教体验课', 'person-running', { price: '99', periods: hours(2, 12, 17, 19, 20) }),
  offer('云谷健身房', '恒温泳池', 'person-swimming', { price: '25', status: 0 }),
  offer('青丝理发', '精剪 · 阿杰', 'man-getting-haircut', { price: '38', periods: hours(2, 10, 11, 12, 14, 17, 20) }),
  offer('青丝理发', '洗剪吹 · 小美', 'woman-getting-haircut', { price: '58.5' }),
  offer('白鹭干洗', '衣物干洗', 'coat', {
    bookable: 2,
    price: '15',
    bookingTimes: 60,
    noteIntro: '如有污渍，请写明位置',
    orderIntro: '请在所选时段把衣物送到店里，隔天 17:00 后可取。',
    skuInfo: [group('衣物', { 衬衫: 15, 西装: 35, 羽绒服: 49.9 }), group('时效', { 隔天取: 0, 当天取: 10 })],
    periods: hours(20, 9, 12, 20),
  }),
  offer('白鹭干洗', '免费缝补', 'sewing-needle', { bookable: 2, bookingTimes: 18 }),
  offer('新城球馆', '羽毛球场', 'badminton', { price: '30' }),
  offer('新城球馆', '乒乓球台', 'ping-pong'),
  offer('康复理疗室', '肩颈放松', '', { price: '0' }),
  offer('拾光影像', '摄影棚', 'camera-with-flash', {
    price: '120',
    gateType: 0,
    bookGuide: '入棚请换鞋套，灯架由工作人员调整。\n背景纸按实际用量另计。',
  }),
  offer('拾光影像', '播客录音间', 'studio-microphone', { price: 0, gateType: 1 }),
  offer('青禾公共实验室', '共聚焦显微镜', 'microscope', { price: '200', gateType: 0 }),
  offer('青禾公共实验室', '3D 打印', 'printer', {
    bookable: 2,
    price: '20',
    skuInfo: [group('材料', { PLA: 20, 树脂: 45 })],
    noteIntro: '模型的大致尺寸',
  }),
  offer('青禾公共实验室', '样品前处理台', ''),
])

/** The days for which an offer can be booked: the next two weeks, without weekends if its business is closed then. */
export function openDatesOf(row: Offer) {
  // Two weeks contain four weekend days, so a business that rests then leaves ten of the fourteen
  // dates.
  const restsOnWeekends = businesses.get(row.businessId).holidayDate === '00:00-00:00'
  return nextDays(14).filter(date => !restsOnWeekends || !isWeekend(str2Time(date)))
}

function shown(row: Offer): api.CommonResource {
  const { periods: _periods, ...rest } = row
  const providerInfo = businesses.get(row.businessId)
  return { ...rest, providerInfo, businessName: providerInfo.businessName, openDates: openDatesOf(row) }
}

/**
 * An offer has no `suitType` of its own; it takes that of its business.
 */
const ofKind = (suitType: number) => offers.rows.filter(row => businesses.get(row.businessId).suitType === suitType)
const ofBusiness = ({ text }: Call) => offers.rows.filter(row => row.businessId === text('businessId'))

// The option list leaves out suspended offers, those with `status` 0, while the other lists keep
// them so that the app can show their state. `optionListByPhone` answers null to callers who
// aren't managers instead of refusing.
resource(api, {
  findListById: call => orNull(ofBusiness(call).map(shown)),
  findListByAuthUser: call => orNull(ofBusiness(call).map(shown)),
  findOptionListByAuthUser: call => orNull(ofBusiness(call).filter(row => row.status !== 0)),
  findById: ({ id }) => shown(offers.get(id)),
  optionListByPhone: call => (hasRole(call, 'clubManager') ? offers.rows.map(({ id, name }) => ({ id, name })) : null),
  pageResourceWithProvider: ({ input }) => page(ofKind(1).map(shown), input),
})

// 改为收费 is available for slot offers without a price. `Number` turns null, 0 and '0' alike into 0,
// so each of them counts as free.
steps(
  '职工之家资源',
  offers,
  row => `${businesses.get(row.businessId).businessName} ${row.name}`,
  {
    暂停营业: statusStep('status', 1, 0),
    恢复营业: statusStep('status', 0, 1),
    改为收费: { when: row => row.bookable === 1 && !Number(row.price), run: row => void (row.price = '10') },
  },
  { isTool: true },
)
