import { findById, type StaffClubBooking, type StaffClubForm, type StaffClubSlot } from '@/api/mpBodyBuilding'
import type { SkuGroup } from '@/api/mpHaircutTony'
import { codeTable, isCode } from '@/common/codeTable'
import { date2Day, getToday } from '@/common/dates'
import { mayOrderAnew } from '@/components/payment/earlierPayment'
import { unpaidNotice } from '@/components/payment/sentOrders'
import { standingBy } from '@/components/payment/standing'
import { useOrderDoubts, type Shown } from '@/components/payment/useOrderDoubts'
import type { ApiResponse } from '@/util/request'
import type { Suit } from './suits'

const signStates = codeTable({ 0: ['未签到', 'amber'], 1: '已签到', 2: '已取消', 4: ['进行中', 'gold'] })
/**
 * The label and the tone of a check-in state. With `accent`, the label is in the theme's colour, and only the dot
 * before it shows the tone. "已签到" has no `accent`: it is all grey, without a dot.
 */
export const signState = (code: number | string | null | undefined) => ({
  ...signStates(code),
  accent: !isCode(code, 1),
})

const payState = codeTable(
  { 0: ['未支付', 'amber'], 1: ['已支付', 'green'], 2: ['无需支付', 'gold'], 3: '已退款', 4: '已退款' },
  { unknown: '未知' },
)

type Payable = Partial<Pick<StaffClubBooking, 'id' | 'payStatus' | 'signType'>>

const bookingStanding = (booking: Payable | null) =>
  standingBy(booking, {
    paid: ({ payStatus }) => isCode(payStatus, 1),
    refunded: ({ payStatus }) => isCode(payStatus, 3, 4),
    closed: ({ signType }) => isCode(signType, 2),
  })

/**
 * `useOrderDoubts` for bookings. Adds `payStateOf`, which returns the payment state to show: the one in the booking's
 * record, or 支付确认中 if the booking is paid but its record does not say so yet.
 */
export function useBookingDoubts(shown: Shown<Payable>) {
  const doubts = useOrderDoubts('booking', bookingStanding, shown)
  return { ...doubts, payStateOf: (booking: Payable) => doubts.stateOf(booking, payState(booking.payStatus)) }
}

export const readBooking = async (id: string) =>
  bookingStanding((await findById({ modelId: id }, { isBackground: true })).data)

export const slotKey = ({ tonyId, timesId, applyDate }: Pick<StaffClubForm, 'tonyId' | 'timesId' | 'applyDate'>) =>
  [tonyId, timesId, date2Day(applyDate)].join('/')

/**
 * Call this function before a slot is booked. A user who may already have paid for an earlier booking of the slot is
 * asked whether to go on. False: do not book.
 */
export const mayBook = (form: StaffClubForm) =>
  mayOrderAnew({
    kind: 'booking',
    things: [slotKey(form)],
    standingOf: readBooking,
    step: '预约',
    whileUnpaid: '。继续预约会生成新的预约，原来的预约将被取消',
    // The earlier booking may be a free one, which a new booking does not cancel.
    whileSent: '。继续预约会生成新的预约，原来的预约如待支付将被取消',
  })

/**
 * Whether a booking has an entry code. In the staff club (`club`): if it is paid or free. For other providers'
 * resources (`common`): if the entrance has a gate; `gate` is then the gate's type, 0 or 1.
 */
export const hasCode = (
  suit: Suit,
  { payStatus }: Pick<StaffClubBooking, 'payStatus'>,
  gate?: number | string | null,
) => (suit === 'common' ? isCode(gate, 0, 1) : isCode(payStatus, 1, 2))

export const canCancel = (suit: Suit, { signType, allowCancel }: Pick<StaffClubBooking, 'signType' | 'allowCancel'>) =>
  suit === 'common' ? isCode(allowCancel, 0) && !isCode(signType, 2) : isCode(signType, 0)

/**
 * Returns the booking from the backend's answer. If the answer holds no booking, throws a text that sends the user to
 * the booking records: the backend may have made the booking all the same.
 */
export async function booked(answer: Promise<ApiResponse<StaffClubBooking | null>>) {
  const { data } = await answer
  if (!data) throw '预约结果未知，请在预约记录中查看'
  return data
}

/**
 * The notice after a booking if neither the payment nor the success page opens, for instance because the user has left
 * the page.
 */
export const bookingOutcome = (booking: StaffClubBooking | null) =>
  isCode(booking?.payStatus, 0) ? unpaidNotice('booking', [slotKey(booking!)], '预约尚未支付') : '预约成功'

export const bookedTime = ({ applyDate, timesName }: Partial<StaffClubForm>) =>
  [date2Day(applyDate), timesName].filter(Boolean).join(' ')

export const placesLeft = ({ limit, number }: StaffClubSlot) =>
  Math.max(0, Math.trunc(Number(limit) - Number(number)) || 0)

export function specText(skuInfo: string) {
  try {
    const groups: SkuGroup[] = JSON.parse(skuInfo)
    return groups.flatMap(group => group.skuItemInfo?.[0]?.itemName ?? []).join('/ ')
  } catch {
    return ''
  }
}

/** Why a booking cannot be checked in today; empty if it is for today. */
export function checkInObstacle({ applyDate }: Pick<StaffClubBooking, 'applyDate'>, today = getToday()) {
  const day = date2Day(applyDate)
  if (day === today) return ''
  return day < today ? '预约已过期' : '当前预约还未开始'
}
