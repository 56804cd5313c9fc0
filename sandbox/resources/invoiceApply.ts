/*
 * Lets a user request invoices for paid mall orders, vouchers and activity sign-ups, and tracks
 * those requests. Both ways of filing go through `file`, which checks the kind of order, whether
 * each order is still open, the amount and the receiver, and only then stores a request. Mall
 * orders count as invoiced when a stored request lists them, while vouchers and sign-ups carry
 * their own `isInvoiced` flag, which `file` sets. Amounts are added up in fen and turned into text
 * at the end. The two menu groups link to the pages for this.
 */
import * as api from '@/api/invoiceApply'
import * as orderApi from '@/api/shopOrder'
import { fenText, toFen } from '@/common/money'
import {
  at,
  collection,
  idOf,
  menuEntry,
  now,
  page,
  people,
  refuse,
  requireOwn,
  resource,
  statusStep,
  steps,
  type CallOf,
  type Row,
} from '../kit'
import { boughtVouchers, vouchers } from './aroundVoucher'
import { receiverOf, sampleCompany, samplePerson } from './invoiceTitle'
import { activityOrders } from './momentActivity'
import { activities } from './momentActivitySamples'
import { keptFen } from './shopAfterSale'
import { isClaimable, ordersOf } from './shopOrder'
import { orders } from './shopOrderSamples'

/**
 * `orderItems` lists every order that the request covers; `orderId` in the same request holds just
 * the first one.
 */
type Request = api.InvoiceApply & { userId: string; orderItems: { orderId: string }[] }

const [mall, voucher, activity] = [1, 2, 3]

/**
 * Voucher amounts and the check for open voucher orders both use this filter, so a row left out
 * here is neither billed nor marked.
 */
const vouchersOf = (orderId: string) => boughtVouchers.where({ orderId, payStatus: '2', refundStatus: '0' })

/** For each kind of order: the amount that an invoice for it covers, in fen. */
const fenOf: Record<number, (orderId: string) => number> = {
  [mall]: id => keptFen(orders.get(id)),
  [voucher]: id => vouchersOf(id).reduce((sum, row) => sum + toFen(vouchers.get(row.voucherId).price), 0),
  [activity]: id => toFen(activities.get(activityOrders.get(id).activityId).applyMoney),
}

/**
 * Adding in fen keeps the sum in whole numbers: orders of 1990 and 500 fen give 2490 before
 * `fenText` formats it. `orderIds` must not be empty, as its first entry becomes `orderId`.
 */
const covering = (recordType: number, orderIds: string[]) => ({
  recordType: String(recordType),
  orderId: orderIds[0],
  orderItems: orderIds.map(orderId => ({ orderId })),
  money: fenText(orderIds.reduce((sum, id) => sum + fenOf[recordType](id), 0)),
})

const requests = collection<Request>('invoiceApply', () => {
  const company = { ...sampleCompany, invoiceType: '1', userId: people.lin.id }
  const person = { ...samplePerson, invoiceType: '2', userId: people.lin.id, note: null }
  // The amounts come from the sample orders themselves through `covering`, so they follow those
  // prices. The activity order named here is the one seeded with `isInvoiced: true` in
  // `momentActivity`; keep the two in step.
  return [
    {
      ...company,
      ...covering(activity, [idOf('activity-order/5')]),
      note: null,
      issueStatus: 0,
      createTime: at(-2, '09:41'),
    },
    {
      ...company,
      ...covering(mall, [idOf('shopOrder/9'), idOf('shopOrder/13')]),
      note: '产品部办公用品',
      issueStatus: 1,
      createTime: at(-9, '16:08'),
    },
    { ...person, ...covering(voucher, [idOf('voucher-order/7')]), issueStatus: 1, createTime: at(-35, '20:15') },
  ]
})

/**
 * The user's mall orders that can still be invoiced. A refunded amount counts as a discount (`reducePrice`), since the
 * invoice covers only what the user has paid in the end.
 */
function unbilledMallOrders(me: Row) {
  // Requests count whatever their `issueStatus`, so an order leaves the list as soon as it is
  // filed and not only once the invoice is issued.
  const covered = requests
    .where({ userId: me.id })
    .flatMap(({ orderItems }) => orderItems.map(({ orderId }) => orderId))
  // Orders with nothing left after refunds are dropped. For the others, goods of 100 yuan of which
  // 70 are kept show a `totalPrice` of 70 and a `reducePrice` of 30.
  return ordersOf(me)
    .filter(order => isClaimable(order) || Number(order.afterSaleStatus) === 8)
    .filter(order => keptFen(order) > 0 && !covered.includes(order.id))
    .map(order => ({
      ...order,
      totalPrice: fenText(keptFen(order)),
      reducePrice: fenText(toFen(order.goodsPrice) - keptFen(order)),
    }))
}

/**
 * What the user has paid for with this order: the sign-up for an activity, or the vouchers for which no refund was
 * asked.
 */
function paidRows(me: Row, recordType: number, orderId: string) {
  // A free sign-up is booked without a `payTime`, so the last filter keeps it from being invoiced.
  const rows =
    recordType === voucher
      ? vouchersOf(orderId)
      : activityOrders.where({ id: orderId, state: ['booked', 'used'] }).filter(({ payTime }) => payTime)
  // An order of another user ends up as an empty list here, which `file` treats as not open.
  return rows.filter(({ userId }) => userId === me.id)
}

/**
 * `recordTypes` limits what the calling endpoint may file. All checks come before `requests.add`,
 * so a refused call changes nothing.
 */
function file({ me, input }: CallOf<typeof api.save>, recordTypes: number[]) {
  const { recordType, invoiceType } = input
  // Without removing duplicates, an order id sent twice would be added twice to the amount. Empty
  // ids are dropped first so that the length check below sees them as no choice at all; `every`
  // would accept an empty list.
  const orderIds = [...new Set(input.orderIds)].filter(Boolean)
  if (!recordTypes.includes(recordType) || !orderIds.length) refuse('请选择需要开票的订单')
  const isOpen = (id: string) =>
    recordType === mall
      ? unbilledMallOrders(me).some(order => order.id === id)
      : paidRows(me, recordType, id).some(({ isInvoiced }) => !isInvoiced)
  if (!orderIds.every(isOpen)) refuse('订单已开票或不可开票，请刷新后重试')
  const covered = covering(recordType, orderIds)
  // The amount is worked out again from the stored orders, and the one sent serves only for
  // comparison. The comparison is strict, so the same sum in another format is refused too.
  if (covered.money !== input.money) refuse('开票金额与订单不符，请刷新后重试')
  const receiver = receiverOf(input, invoiceType)
  requests.add({
    ...receiver,
    ...covered,
    invoiceType,
    note: input.note || null,
    userId: me.id,
    issueStatus: 0,
    createTime: now(),
  })
  // Mall orders need no flag, because the request just added already hides them in
  // `unbilledMallOrders`.
  if (recordType === mall) return
  // This has to follow the open check above, which reads the same flag. It relies on `where`
  // handing out the stored rows, as a change to copies would be lost.
  for (const row of orderIds.flatMap(id => paidRows(me, recordType, id))) row.isInvoiced = true
}

// Activities can be filed only through `applyForMoment`, and mall and voucher orders only through
// `save`; a kind sent to the wrong one is refused.
resource(api, {
  save: call => file(call, [mall, voucher]),
  applyForMoment: call => file(call, [activity]),
  findPageList: ({ me, input }) => page(requests.where({ userId: me.id }), input),
  findById: ({ me, id }) => requireOwn(me, requests.find(id), '申请记录不存在'),
})

resource(orderApi, { findUnbilledList: ({ me, input }) => page(unbilledMallOrders(me), input) })

// New requests are stored with `issueStatus` 0, the value from which this step starts.
steps('订单发票', requests, ({ title, money }) => `${title} ￥${money}`, {
  开具: statusStep('issueStatus', 0, 1),
})

const pages = '/pages/special-mall/invoice'

menuEntry(
  {
    parent: 'elsewhere',
    menuCode: 'special_mall_invoice_index_top',
    text: '开票业务',
    children: [
      { text: '商城', icon: 'mall', pagePath: `${pages}/mall-records` },
      { text: '优惠券', icon: 'coupon', pagePath: `${pages}/voucher/records` },
      { text: '圈子活动', icon: 'activity', pagePath: `${pages}/activity/records` },
    ],
  },
  {
    parent: 'elsewhere',
    menuCode: 'special_mall_invoice_index_bottom',
    text: '发票服务',
    children: [
      { text: '申请记录', iconPath: 'receipt', pagePath: `${pages}/invoice-records` },
      { text: '抬头管理', iconPath: 'id-card', pagePath: `${pages}/title-records` },
      { text: '开票帮助', iconPath: 'help', pagePath: `${pages}/invoice-help` },
    ],
  },
)
