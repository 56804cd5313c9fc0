/*
 * Lists the time slots of an offer with the places already taken, and creates, pays, cancels and
 * checks in the bookings for them. The three ways to book meet in `book`, which checks the offer,
 * the slot and the free places before it stores a row. Most reads go through `current`, so expired
 * bookings are closed on the next request and no timer is needed. Payment works on the same stored
 * rows through `payable`. Users reach their own bookings by phone number, while the wider search
 * and the check-in need the manager role.
 */
import * as enterpriseUserApi from '@/api/enterpriseUser'
import * as api from '@/api/mpBodyBuilding'
import type { SkuGroup } from '@/api/mpHaircutTony'
import { gethours, str2Time } from '@/common/dates'
import { toFen } from '@/common/money'
import {
  day,
  hasRole,
  idOf,
  mentions,
  newId,
  orNull,
  page,
  payable,
  recordsEntry,
  refuse,
  requireRole,
  resource,
  sampleCode,
  steps,
  type Call,
} from '../kit'
import { memberships, persons } from '../kit/session'
import { bookingOf, bookings, refunded, slotId, used, type Booker, type Booking } from './mpBodyBuildingSamples'
import { businesses } from './mpBusiness'
import { offers, openDatesOf, type Offer } from './mpHaircutTony'

/**
 * Thirty minutes in milliseconds. A booking may be paid for this long after its `createTime`.
 */
const payWindow = 30 * 60_000

/**
 * Check-in sets `signType` to 1 and cancelling sets it to 2, so neither can be done to a row that
 * has already had one of them.
 */
const isOpen = (row: Booking) => row.signType === 0
const isUnpaid = (row: Booking) => isOpen(row) && row.payStatus === '0'
/**
 * `totalNum` is null for a plain slot booking, which takes one place. An order for three items
 * together with a plain booking gives 3 + 1 = 4.
 */
const placesOf = (rows: Booking[]) => rows.reduce((sum, row) => sum + (row.totalNum ?? 1), 0)
const checkIn = (row: Booking) => void Object.assign(row, used)
/**
 * `refunded` would set `payStatus` to '3' on every row, so the last argument restores the old
 * status unless the booking was paid: '1' becomes '3', while '0' and '2' stay as they are.
 */
const cancel = (row: Booking) =>
  void Object.assign(row, refunded, { payStatus: row.payStatus === '1' ? '3' : row.payStatus })

/** Returns all bookings. Before that, it cancels those that have been unpaid for too long, which frees their places. */
function current() {
  bookings.rows.filter(row => isUnpaid(row) && Date.now() - str2Time(row.createTime) > payWindow).forEach(cancel)
  return bookings
}

/**
 * Returns an empty list for a day on which the offer is closed, which makes `book` refuse that
 * date. In each slot, `number` counts the places taken: a period with a limit of 20, 14 regulars
 * and one booking has `number` 15, so five places are left.
 */
function slotsOf(offer: Offer, applyDate: string): api.StaffClubSlot[] {
  if (!openDatesOf(offer).includes(applyDate)) return []
  // Cancelled bookings give their places back, but those already checked in still hold them.
  const held = current()
    .where({ tonyId: offer.id, applyDate })
    .filter(row => row.signType !== 2)
  const lastTime = offer.periods.at(-1)?.[0]
  // Offer the day's last period even after its end, so that a booking for today can be tried at any hour.
  const isOver = (time: string) => applyDate === day() && time !== lastTime && time.slice(-5) <= gethours()
  // The last five characters of a period are its end, such as 13:30 in 12:00-13:30. Hours are
  // padded to two digits, so comparing them as text is correct. A period that has begun can still
  // be booked until it ends.
  return offer.periods
    .filter(([time]) => !isOver(time))
    .map(([value, limit, regulars = 0]) => ({
      id: slotId(offer, value),
      value,
      limit,
      number: regulars + placesOf(held.filter(row => row.timesName === value)),
    }))
}

/**
 * Refuses or stores one booking for `places` places and returns the stored row. With `fen` 0 there
 * is nothing to pay; any other amount leaves the booking unpaid until `payable` settles it. The
 * code counts on `refuse` not returning, so each line may rely on the checks above it.
 */
function book(booker: Booker, form: api.StaffClubForm, fen: number, places = 1) {
  const offer = offers.get(form.tonyId)
  if (offer.status === 0) refuse('该资源暂停营业')
  const { applyDate, timesId } = form
  const slot = slotsOf(offer, applyDate).find(({ id }) => id === timesId) ?? refuse('该时段不可预约')
  // A new booking replaces the user's unpaid booking for the same slot. So count the places of the unpaid booking as
  // free, but cancel it only when it is clear that the new booking fits.
  const former = bookings.where({ phone: booker.phone, applyDate, timesId }).filter(isUnpaid)
  // With a limit of 2 and both places taken, one of them by this user's unpaid booking, 2 - 2 + 1
  // = 1 place is free and booking again succeeds. `slotsOf` has already run `current`, so expired
  // bookings count neither as taken nor as former ones.
  const free = Number(slot.limit) - Number(slot.number) + placesOf(former)
  if (free < places) refuse('该时段名额不足，请选择其他时段')
  former.forEach(cancel)
  return bookings.add({ ...bookingOf(newId(), booker, offer, applyDate, slot.value, fen), note: form.note || null })
}

/**
 * Businesses with `suitType` 0 accept only members. For the others, every caller may book.
 */
function bookerOf(call: Call, offer: Offer): Booker {
  if (businesses.get(offer.businessId).suitType === 0) requireRole(call, 'member')
  return { name: call.me.realName || call.me.nickName, phone: call.me.phone }
}

/**
 * The offer's groups of options, each with only the option that the user has chosen. Refuses if a choice is missing.
 */
const chosenOf = (offer: Offer, wanted: SkuGroup[]) =>
  (offer.skuInfo ?? []).map(group => {
    // A group that is absent from the request gives undefined here, which matches no item and
    // leads to the refusal below.
    const itemId = wanted.find(({ id }) => id === group.id)?.skuItemInfo?.[0]?.id
    // The item is looked up in the offer's own group, so its price comes from the offer and not
    // from the request.
    const item = group.skuItemInfo?.find(({ id }) => id === itemId) ?? refuse('请完整选择规格参数')
    // Builds new objects, because `group` and `item` belong to the stored offer and must not be
    // changed by an order.
    return { ...group, skuItemInfo: [{ ...item, isdefalt: true }] }
  })

/**
 * Ownership is decided by phone number, so a booking that a manager made for this number belongs
 * to the user too. The caller needs only `me`, which lets `payable` use this check without a whole
 * `Call`.
 */
function own({ me }: Pick<Call, 'me'>, id: string) {
  const row = current().get(id)
  return row.phone === me.phone ? row : refuse('只能操作自己的预约')
}

/**
 * `own` reads through `current`, so a booking whose time to pay has just run out is already
 * cancelled and is refused here.
 */
function awaitingPayment(caller: Pick<Call, 'me'>, id: string) {
  const row = own(caller, id)
  return isUnpaid(row) ? row : refuse('订单已支付或已关闭')
}

function managed(call: Call, filter: api.StaffClubFilter) {
  requireRole(call, 'clubManager')
  const { signType, tonyId, keyword, beginDate, endDate, orderType } = filter
  // Order type '1' filters and sorts by the time of creation, any other by the reserved slot. Both
  // texts begin with a ten-character date, so text order is time order, and cutting to ten
  // characters makes `endDate` include its whole day.
  const timeOf = (row: Booking) => (orderType === '1' ? row.createTime : `${row.applyDate} ${row.timesName}`)
  return current()
    .where({ signType, tonyId })
    .filter(row => mentions(keyword, row.applyName, row.phone))
    .filter(row => timeOf(row) >= beginDate && (!endDate || timeOf(row).slice(0, 10) <= endDate))
    .toSorted((a, b) => timeOf(a).localeCompare(timeOf(b)))
}

/**
 * A booking doesn't store the type of its business, so that filter has to look up the business.
 */
const mine = ({ me }: Call, { suitType, payStatus = '', businessType }: api.StaffClubFilter) =>
  current()
    .where({ phone: me.phone, suitType, payStatus: String(payStatus) })
    .filter(row => !businessType || businesses.get(row.businessId).businessType === businessType)

resource(api, {
  findTimesList: ({ text }) => orNull(slotsOf(offers.get(text('tonyId')), text('date'))),
  // This already stores the booking at the offer's price. `save` then merely checks that it is the
  // caller's and still awaits payment.
  calculationFee: call => {
    const offer = offers.get(call.input.tonyId)
    if (offer.bookable === 2) refuse('该资源需要下单购买')
    return book(bookerOf(call, offer), call.input, toFen(offer.price))
  },
  save: call => void awaitingPayment(call, call.input.id),
  saveOrderByApp: call => {
    const { tonyId, skuInfo, totalNum } = call.input
    const offer = offers.get(tonyId)
    if (offer.bookable !== 2) refuse('该资源不能购买')
    if (!Number.isInteger(totalNum) || totalNum < 1) refuse('数量有误')
    const chosen = chosenOf(offer, skuInfo)
    // Three 衬衫 at 15 with 隔天取 at 0 cost 3 * (1500 + 0) = 4500 fen. The offer's own `price` isn't
    // used, and an offer without option groups comes to 0, so it needs no payment.
    const fen = totalNum * chosen.reduce((sum, group) => sum + toFen(group.skuItemInfo[0].price), 0)
    const row = book(bookerOf(call, offer), call.input, fen, totalNum)
    // `book` stores the row with `totalNum` null, which counts as one place. The quantity must
    // follow at once, or later requests would see too many free places.
    return Object.assign(row, { totalNum, skuInfo: JSON.stringify(chosen) })
  },
  saveByApp: call => {
    requireRole(call, 'clubManager')
    const { applyName: name, phone } = call.input
    if (!name || !phone) refuse('请填写预约人和电话')
    // The amount is 0 whatever the offer costs, so a booking made by a manager never waits for
    // payment.
    book({ name, phone }, call.input, 0)
  },
  // The list depends on whether the request has a `signType`: without it callers get their own
  // bookings, with it the search that requires the manager role.
  findPageList: call => page((call.input.signType === undefined ? mine : managed)(call, call.input), call.input),
  findById: call => {
    const row = current().find(call.id)
    if (!row || row.phone === call.me.phone || hasRole(call, 'clubManager')) return row
    // Everybody else gets the booking without personal data. If they scan its code, the app needs `managerPhone` to
    // tell them that they may not check the guest in.
    return { ...row, applyName: '', phone: '', note: null }
  },
  cancel: call => {
    const row = own(call, call.id)
    if (!isOpen(row)) refuse('该预约已使用或已取消')
    cancel(row)
  },
  sign: call => {
    requireRole(call, 'clubManager')
    const row = current().get(call.id)
    if (!isOpen(row)) refuse('该预约已核销或已取消')
    if (row.applyDate !== day()) refuse('只能在预约当天核销')
    checkIn(row)
  },
})

resource(enterpriseUserApi, {
  userPageList: call => {
    requireRole(call, 'clubManager')
    const found = memberships
      .where({ areaId: call.area.id, certifiedStatus: 1 })
      .map(({ id, personId, realName, enterpriseId, enterpriseName, departmentName }) => {
        // A membership without a matching person stays in the list, with no nickname and an empty
        // phone number.
        const { nickName = null, phone = '' } = persons.find(personId) ?? {}
        return { id, realName, nickName, phone, enterpriseId, enterpriseName, departmentName }
      })
      .filter(({ realName, phone }) => mentions(call.text('keyword'), realName, phone))
    return page(found, call.input)
  },
})

// An id that isn't a booking gives undefined, whereas a booking that is someone else's, paid or
// closed is refused. `settle` marks the very row whose fee was quoted, and the last callback
// cancels a booking by its id.
payable(
  6,
  ({ recordIdSystem = '' }, me) => {
    if (!bookings.find(recordIdSystem)) return undefined
    const row = awaitingPayment({ me }, recordIdSystem)
    return { fee: toFen(row.receMoney), settle: () => Object.assign(row, { payStatus: '1', realMoney: row.receMoney }) }
  },
  id => cancel(bookings.get(id)),
)

// These actions share `checkIn` and `cancel` with the API, so both ways leave a booking in the
// same state.
steps('职工之家预约', bookings, row => `${row.applyName} ${row.tonyName} ${row.applyDate} ${row.timesName}`, {
  核销: { when: row => isOpen(row) && row.applyDate === day(), run: checkIn },
  商家取消: { when: isOpen, run: cancel },
})

// Equals the `qrcode` of the first sample booking, which is for today, as `sign` demands.
sampleCode('职工之家核销', '预约人出示，管理员林可来扫', () => `333-${idOf('staff-club-booking/0')}`)

recordsEntry('职工之家预约', 'gym', '/pages/enterprise/gym-reservation/record', {
  menuCode: 'staff-club-records',
  for: 'member',
})
recordsEntry('公共资源预约', 'common-resource', '/pages/service/common-resource/records', {
  menuCode: 'common-resource-records',
})
