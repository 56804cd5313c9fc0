/*
 * Handles signing up for activities, from the listing through payment, cancellation and entry. A
 * free sign-up is booked at once; one with a fee starts as unpaid and becomes booked when the
 * payment settles. The stored `state` drives everything else: the codes sent to the app, the
 * places taken, and whether an order may be cancelled or invoiced. Unpaid orders expire by the
 * clock, so code that asks whether one is still open must go through `stateOf`.
 */
import * as activityApi from '@/api/momentActivity'
import * as applyApi from '@/api/momentActivityApply'
import * as orderApi from '@/api/momentActivityOrder'
import { toFen } from '@/common/money'
import { payProviders } from '@/platform/payProviders'
import {
  at,
  collection,
  idOf,
  mentions,
  minutesAgo,
  newId,
  now,
  page,
  payable,
  people,
  priceStep,
  recordsEntry,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
  type Call,
  type CallOf,
} from '../kit'
import { activities, type Activity } from './momentActivitySamples'

type State = 'unpaid' | 'booked' | 'used' | 'cancelled' | 'refunded'
type Order = Pick<orderApi.ActivityOrder, 'id' | 'payOrderId' | 'payType' | 'payTime' | 'userName' | 'userPhone'> & {
  activityId: string
  userId: string
  state: State
  createTime: string
  isInvoiced: boolean
}

/**
 * The price decides this, not the `isFree` field.
 */
const hasFee = (activity: Activity) => toFen(activity.applyMoney) > 0

/**
 * `index` is the position of the activity in the samples. A refunded order with a fee keeps its
 * payment data, an unpaid one has only a payment id, and an order for a free activity has neither.
 */
function sampleOrder(index: number, state: State, createTime: string) {
  const activity = activities.rows[index]
  const wasPaid = hasFee(activity) && state !== 'unpaid' && state !== 'cancelled'
  return {
    activityId: activity.id,
    userId: people.lin.id,
    userName: people.lin.name,
    userPhone: people.lin.phone,
    state,
    createTime,
    payOrderId: hasFee(activity) ? idOf(`activity-payment/${index}/${state}`) : null,
    payType: wasPaid ? 1 : null,
    payTime: wasPaid ? createTime : null,
    isInvoiced: false,
  }
}

/**
 * The used order is already invoiced because a sample request in `invoiceApply` covers it.
 */
export const activityOrders = collection<Order>('activity-order', () => [
  sampleOrder(7, 'unpaid', minutesAgo(2)),
  sampleOrder(3, 'booked', at(-1, '10:12')),
  sampleOrder(0, 'booked', at(-2, '18:40')),
  sampleOrder(1, 'refunded', at(-3, '09:05')),
  sampleOrder(2, 'cancelled', at(-4, '15:30')),
  { ...sampleOrder(5, 'used', at(-7, '12:26')), isInvoiced: true },
])

const activityOf = (order: Order) => activities.get(order.activityId)
/**
 * An unpaid order expires after 30 minutes without any stored change: created 31 minutes ago, it
 * reads as cancelled here while its `state` is still "unpaid".
 */
const stateOf = ({ state, createTime }: Order) =>
  state === 'unpaid' && createTime < minutesAgo(30) ? 'cancelled' : state
/**
 * Since this goes through `stateOf`, an expired order gives its place back by itself.
 */
const holdsPlace = (order: Order) => ['unpaid', 'booked', 'used'].includes(stateOf(order))
/**
 * This covers booked orders only; `cancelOrder` handles unpaid ones separately. An activity with
 * status 3 or above can no longer be left.
 */
const mayWithdraw = (order: Order) => order.state === 'booked' && Number(activityOf(order).activityStatus) < 3
const ordersOf = ({ me }: Call) => activityOrders.where({ userId: me.id })
const own = ({ me, id }: Call) => requireOwn(me, activityOrders.find(id), '订单不存在')

/**
 * Sign-ups made in the app are added to the stored number. With 24 stored and a limit of 30, five
 * orders give 29 and leave one place; the sixth makes the activity full. A `maxApply` of 0 means
 * no limit.
 */
function shownTo({ me }: Call, activity: Activity) {
  const places = activityOrders.where({ activityId: activity.id }).filter(holdsPlace)
  const mine = places.find(({ userId }) => userId === me.id)
  const applyCount = Number(activity.applyCount) + places.length
  const isFull = !!activity.maxApply && applyCount >= activity.maxApply
  // The user's own order is looked at first, so someone who holds a place sees 2 or 3 even when
  // the activity is full. Expired orders are already gone from `places`, so the plain `state` is
  // enough here.
  const applyStatus = mine ? (mine.state === 'unpaid' ? 3 : 2) : isFull ? 4 : 1
  return { ...activity, applyCount, applyStatus, isApply: Number(applyStatus === 2) }
}

/**
 * Booked and used orders differ only in `status`, as do cancelled and refunded ones, so a reader
 * that must tell them apart needs that code.
 */
const codes = {
  unpaid: { status: 3, orderStatus: 1, applyStatus: 0 },
  booked: { status: 2, orderStatus: 2, applyStatus: 1 },
  used: { status: 1, orderStatus: 2, applyStatus: 1 },
  cancelled: { status: 4, orderStatus: 3, applyStatus: 0 },
  refunded: { status: 5, orderStatus: 3, applyStatus: 0 },
}

function shown(order: Order): orderApi.ActivityOrder {
  const { activityName, cover, activityTime, startTime, address, organizer, contact, phone, applyMoney, isFree } =
    activityOf(order)
  // The codes come from `stateOf`, so an expired order is shown as cancelled. The entry code
  // exists only while the order is booked; once used or refunded, it is null.
  return {
    ...order,
    ...codes[stateOf(order)],
    ...{ activityName, activityTime, startTime, address, organizer, contact, phone, applyMoney, isFree },
    activityCover: cover,
    realMoney: order.payTime && applyMoney,
    cancelStatus: Number(mayWithdraw(order)),
    isValidCode: Number(order.state === 'booked'),
    qrcodeContent: order.state === 'booked' ? `activity-${order.id}` : null,
  }
}

function signUp(call: CallOf<typeof applyApi.apply>, state: 'unpaid' | 'booked') {
  const { activityId, applyName, applyPhone } = call.input
  // `shownTo` supplies the status for this user and the current number of places, and the checks
  // below refuse by it. They all run before `add`, so a refusal leaves no order behind.
  const activity = shownTo(call, activities.get(activityId))
  if (!activity.needApply || activity.activityStatus !== 1) refuse('活动不在报名时间内')
  if (activity.applyStatus === 2) refuse('您已报名，请勿重复报名')
  if (activity.applyStatus === 3) refuse('您有待付款的报名订单')
  if (activity.applyStatus === 4) refuse('报名人数已满')
  // `apply` passes "booked" and `saveOrder` passes "unpaid", so a fee must go with the second
  // only. This stops an activity with a fee from being booked without payment, for instance when
  // the price changed while the page was open.
  if (hasFee(activity) !== (state === 'unpaid')) refuse('活动费用已变更，请重新打开活动')
  if (!applyName || !applyPhone) refuse('请填写姓名和手机号')
  return activityOrders.add({
    activityId,
    userId: call.me.id,
    userName: applyName,
    userPhone: applyPhone,
    state,
    createTime: now(),
    payOrderId: state === 'unpaid' ? newId() : null,
    payType: null,
    payTime: null,
    isInvoiced: false,
  })
}

resource(activityApi, {
  findActivityList: call => {
    const { keyword, tag } = call.input
    const rows = activities.rows.filter(row => mentions(keyword, row.activityName) && mentions(tag, row.tag))
    return page(
      rows.map(row => shownTo(call, row)),
      call.input,
    )
  },
  findActivityInfo: call => {
    const activity = activities.find(call.id)
    if (!activity) return null
    // The count goes up before the activity is copied, so the visitor's own visit is included.
    // Lists do not count as visits.
    activity.readCount = Number(activity.readCount) + 1
    return shownTo(call, activity)
  },
  // One activity can have several tags in one text: "美食,课程" gives two. The set removes those
  // shared by several activities.
  getSearchTags: () => [...new Set(activities.rows.flatMap(({ tag }) => tag?.split(',') ?? []))],
})

resource(applyApi, { apply: call => void signUp(call, 'booked') })

resource(orderApi, {
  saveOrder: call => shown(signUp(call, 'unpaid')),
  continuePay: call => (stateOf(own(call)) === 'unpaid' ? shown(own(call)) : refuse('订单已支付或已关闭')),
  cancelOrder: call => {
    const order = own(call)
    // An unpaid order can be cancelled until it expires, and a booked one until its activity
    // reaches status 3. Used, cancelled and refunded orders are refused.
    if (stateOf(order) !== 'unpaid' && !mayWithdraw(order)) refuse('该订单已无法取消')
    if (order.isInvoiced) refuse('订单已开票，请联系主办方取消')
    // The payment time tells whether there is money to return, so a free booking becomes cancelled
    // and a paid one refunded. A refund keeps `payTime`, which is why `findPageInvoice` also tests
    // `holdsPlace`.
    order.state = order.payTime ? 'refunded' : 'cancelled'
  },
  findActivityOrderList: call => {
    // `orderStatus` 1 wins over `isUse` 0. With neither, `wanted` is false and the filter lets
    // every order through.
    const wanted = call.input.orderStatus === 1 ? 'unpaid' : call.input.isUse === 0 && 'booked'
    return page(
      ordersOf(call)
        .filter(order => !wanted || stateOf(order) === wanted)
        .map(shown),
      call.input,
    )
  },
  findActivityOrderInfo: call => shown(own(call)),
  findPageInvoice: call =>
    page(
      ordersOf(call)
        .filter(order => order.payTime && holdsPlace(order) && !order.isInvoiced)
        .map(shown),
      call.input,
    ),
})

payable(
  8,
  ({ recordIdSystem }, payer) => {
    const order = activityOrders.find(recordIdSystem)
    if (!order) return undefined
    // Expiry counts here as well: an order older than 30 minutes is refused even though its stored
    // state is still "unpaid".
    if (order.userId !== payer.id || stateOf(order) !== 'unpaid') refuse('订单已支付或已关闭')
    return {
      fee: toFen(activityOf(order).applyMoney),
      // The order becomes booked only when this runs, so a payment that was merely started changes
      // nothing. An unknown provider leaves `payType` undefined.
      settle({ provider }) {
        const payType = payProviders.find(({ id }) => id === provider)?.payType
        Object.assign(order, { state: 'booked', payTime: now(), payType })
      },
    }
  },
  id => void (activityOrders.get(id).state = 'cancelled'),
)

steps(
  '收费活动',
  activities,
  ({ activityName, applyMoney }) => `${activityName}：${applyMoney} 元`,
  { 改价: priceStep('applyMoney', hasFee) },
  { isTool: true },
)

// Once used, an order can no longer be cancelled, because `mayWithdraw` asks for "booked", and its
// entry code stops being valid.
steps('圈子活动报名', activityOrders, order => `${order.userName}：${activityOf(order).activityName}`, {
  入场核销: statusStep('state', 'booked', 'used'),
})

recordsEntry('圈子活动报名', 'activity', '/pages/special-moment/activity/order-records')
