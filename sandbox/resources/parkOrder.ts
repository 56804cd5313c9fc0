/*
 * Lets visitors book park sites by the hour, and lets a venue's administrator book for others,
 * check visitors in and search the bookings. Free periods are worked out anew from the shared
 * `lines` on each request, so a saved or cancelled line changes them at once. Visitors are matched
 * to their lines by phone, and administrators to their venue by its `adminMobile`. The status of a
 * line decides whether it holds its time, can be cancelled or gives an entry code.
 */
import * as parkOrder from '@/api/parkOrder'
import * as parkOrderDetail from '@/api/parkOrderDetail'
import * as parkResource from '@/api/parkResource'
import * as visitorQrcode from '@/api/visitorQrcode'
import { isManagerPhone, isMobile } from '@/common/checks'
import { isPast, str2Time } from '@/common/dates'
import { day, mentions, newId, nextDays, page, refuse, resource, type Call } from '../kit'
import { sites, venueOf, venues, type Site } from './parkInfo'
import { hourText, lineFor, lines, minute, takePayment } from './parkOrderLines'

type Period = parkOrder.ParkPeriod

/**
 * Statuses 0 to 6 hold the time, while a cancelled line (7) or a refused one (8) gives it back. A
 * line from 18:00 to 20:00 blocks 19:00 to 21:00 but not 20:00 to 21:00. The times are compared as
 * text, which works because `hourText` pads the hour to two digits.
 */
const isTaken = (site: Site, reserveDate: string, { beginTime, endTime }: Period) =>
  lines
    .where({ resourceId: site.id, reserveDate, status: [0, 1, 2, 3, 4, 5, 6] })
    .some(line => line.beginTime < endTime && beginTime < line.endTime)

const weeks = () =>
  nextDays(7).map((date, days) => ({
    date,
    name: ['今天', '明天'][days] ?? `周${'日一二三四五六'[new Date(str2Time(date)).getDay()]}`,
  }))

function periodsOf(site: Site, date: string): parkResource.ParkSlot[] {
  // With no periods to match, `saveOrder` refuses as well, so a closed venue or a day outside the
  // coming week cannot be booked by a visitor.
  if (venueOf(site).disabledInfo || !nextDays(7).includes(date)) return []
  // The fourteen periods run from 08:00–09:00 to 21:00–22:00.
  return Array.from({ length: 14 }, (_, index) => {
    const period = { beginTime: hourText(8 + index), endTime: hourText(9 + index) }
    // The end of the period is tested, so the hour now running can still be booked. Past periods
    // are sorted out first and so carry no cleaning note.
    if (isPast(`${date} ${period.endTime}`)) return { ...period, status: 2, note: null }
    if (period.beginTime === '12:00') return { ...period, status: 2, note: '场地保洁' }
    return { ...period, status: isTaken(site, date, period) ? 3 : 1, note: null }
  })
}

/** Joins periods that follow one another without a gap into a single, longer period. */
function runsOf(periods: Period[]) {
  const runs: Period[] = []
  for (const { beginTime, endTime } of periods) {
    const last = runs.at(-1)
    // Works only if the periods come in order of time. 09:00–10:00, 10:00–11:00 and 14:00–15:00
    // become 09:00–11:00 and 14:00–15:00. The runs are new objects, so stretching one leaves the
    // caller's periods alone.
    if (last?.endTime === beginTime) last.endTime = endTime
    else runs.push({ beginTime, endTime })
  }
  return runs
}

const administers = ({ me }: Call, parkId: string) => isManagerPhone(venues.get(parkId).adminMobile, me.phone)

function requireAdmin(call: Call, parkId: string) {
  if (!administers(call, parkId)) refuse('暂无权限，仅限该场馆的管理员操作')
}

/**
 * The visitor whose phone is on the line gets it without further checks; anybody else must
 * administer its venue.
 */
function lineOf(call: Call, id: string | undefined) {
  const line = lines.get(id)
  if (line.phone !== call.me.phone) requireAdmin(call, line.parkId)
  return line
}

resource(parkResource, {
  findByIdAndDate: ({ id, input }) => {
    const site = sites.get(id)
    const { unitPrice, isJump, cancelLimit, notice } = site
    return {
      weeks: weeks(),
      timePeriods: periodsOf(site, input.date),
      interval: 60,
      unitPrice,
      isJump,
      cancelLimit,
      notice,
    }
  },
})

resource(parkOrder, {
  saveOrder: ({ me, input: { resourceId, reserveDate, timeList } }) => {
    const site = sites.get(resourceId)
    // The periods are picked from the site's own list by their start, so their ends and their
    // order do not depend on what the caller sent.
    const wanted = periodsOf(site, reserveDate).filter(
      ({ status, beginTime }) => status === 1 && timeList.some(period => period.beginTime === beginTime),
    )
    // The order is saved whole or not at all: if one of three chosen hours has been taken, two
    // remain and the order is refused.
    if (!wanted.length || wanted.length < timeList.length) refuse('所选时段已被预订或已过期，请重新选择')
    const runs = runsOf(wanted)
    if (site.isJump === 1 && runs.length > 1) refuse('该场地只能预订连续的时段')
    // The runs share one order id, but each becomes a line with its own price, status and
    // cancelling time.
    const order = { orderId: newId(), userName: me.realName || me.userName, phone: me.phone }
    for (const run of runs.reverse()) lines.add({ ...lineFor(site, reserveDate, run), ...order })
  },
  // The administrator's booking does not go through `periodsOf`, so neither the cleaning hour nor
  // the seven-day span limits it. Closure and overlap are therefore checked here.
  save: call => {
    const { resourceId, reserveDate, userName, phone, beginTime, endTime } = call.input
    const site = sites.get(resourceId)
    const { id, disabledInfo } = venueOf(site)
    const period = { beginTime, endTime }
    requireAdmin(call, id)
    if (disabledInfo) refuse(disabledInfo)
    if (!isMobile(phone) || reserveDate < day() || beginTime > endTime) refuse('预约信息有误，请检查后重试')
    if (isTaken(site, reserveDate, period)) refuse('该时段已被预订')
    // The fields after the spread replace the computed price and status: the booking costs nothing
    // and skips the check-in stage with status 1.
    lines.add({
      ...lineFor(site, reserveDate, period),
      orderId: newId(),
      userName,
      phone,
      price: 0,
      status: 2,
      payStatus: 2,
    })
  },
  findByScan: call => {
    const line = lines.get(call.id)
    // A missing right is given back as a value here and not as a refusal, so the caller can tell
    // it from a failed request.
    return administers(call, line.parkId) ? line : ('NO_PERMISSION' as const)
  },
  updateStatus: call => {
    const line = lines.get(call.id)
    requireAdmin(call, line.parkId)
    if (line.status !== 1) refuse('该预约不是待核销状态')
    // An unpaid booking counts as paid now, since the visitor pays the administrator at the desk.
    if (line.payStatus === 0) takePayment(line)
    line.status = 6
  },
})

resource(parkOrderDetail, {
  findPageList: call => {
    const { parkId, status, itemId, resourceId, reserveDateBegin, reserveDateEnd, phoneFuzzy } = call.input
    // Without a venue the caller gets only their own lines. With one, the list holds other
    // people's bookings, so the administrator check has to come first.
    if (!parkId) return page(lines.where({ phone: call.me.phone, status }), call.input)
    requireAdmin(call, parkId)
    const found = lines
      .where({ parkId, status, itemId, resourceId })
      .filter(({ phone }) => mentions(phoneFuzzy, phone))
      .filter(
        ({ reserveDate }) => reserveDate >= (reserveDateBegin ?? '') && reserveDate <= (reserveDateEnd || reserveDate),
      )
    return page(found, call.input)
  },
  findById: call => lineOf(call, call.id),
  cancel: call => {
    const line = lineOf(call, call.input.orderId)
    if (![0, 1, 2].includes(line.status)) refuse('该预约已不能取消')
    // The deadline binds visitors only; an administrator can cancel later as long as the status
    // allows it.
    if (!administers(call, line.parkId) && Date.now() > str2Time(line.lastCancelTime)) refuse('已超过可取消时间')
    line.status = 7
    // An unpaid line is marked as having nothing to pay, which takes it out of the desk payment
    // step. A paid one keeps its payment mark.
    if (line.payStatus === 0) line.payStatus = 2
  },
})

resource(visitorQrcode, {
  getPassOrcode: call => {
    const { orderId, pkresceId: resourceId } = call.input
    // Passing the id through `lineOf` puts the entry code under the same rule as the booking: its
    // visitor or the administrator.
    const { id, status, reserveDate, beginTime, endTime } = lineOf(
      call,
      lines.where({ orderId, resourceId, status: [2, 3, 4, 5] })[0]?.id,
    )
    if (status === 5 || isPast(`${reserveDate} ${endTime}`)) return { resultCode: 3, resultData: null }
    // A code for a 14:00 booking is given from 13:30 on. Lines already at status 3 or 4 do not
    // wait for this.
    if (status === 2 && Date.now() < str2Time(`${reserveDate} ${beginTime}`) - 30 * minute)
      return { resultCode: 2, resultData: null }
    return { resultCode: 1, resultData: `PARK${id}${Date.now()}` }
  },
})
