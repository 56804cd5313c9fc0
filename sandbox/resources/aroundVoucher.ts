/*
 * Holds the vouchers on sale and the vouchers people have bought, and answers the voucher,
 * provider and user APIs from these two collections. An order has no record of its own: it is the
 * set of bought rows that share an `orderId`. Ordering takes stock at once and adds unpaid rows,
 * payment marks the rows of the order as paid, and closing an unpaid order removes them again. A
 * refund takes two stages, the buyer's request and the seller's consent. Stock is kept only in the
 * voucher's `remainingQuantity`, so code that adds or removes bought rows must keep that number in
 * step.
 */
import * as voucherApi from '@/api/aroundVoucher'
import * as releaseApi from '@/api/aroundVoucherProvider'
import * as boughtApi from '@/api/aroundVoucherUser'
import { toFen } from '@/common/money'
import {
  at,
  collection,
  day,
  idOf,
  newId,
  now,
  orNull,
  page,
  payable,
  people,
  picturePath,
  priceStep,
  refuse,
  requireOwn,
  resource,
  steps,
  type Call,
  type CallOf,
} from '../kit'
import { providerByCode, providers } from './aroundProvider'

/**
 * A voucher goes by two ids: its own `id`, and the `releaseId` under which the provider's list
 * offers it. An order must name both, and they must belong to the same voucher.
 */
type Voucher = voucherApi.AroundVoucher & { providerCode: string; releaseId: string; remainingQuantity: number }
type Sample = [
  provider: number,
  name: string,
  subject: string | null,
  price: string,
  worth: string,
  rest?: Partial<Voucher>,
]

const samples = (): Sample[] => [
  [0, '午市代金券', 'steaming-bowl', '19.90', '25', { des: '工作日 11:00-14:00 可用，每桌限用两张' }],
  [0, '双人套餐券', 'dumpling', '52', '68', { des: '两碗招牌面、一份煎饺和两杯酸梅汤', singleLimit: 2 }],
  [0, '开业尝鲜券', null, '1', '10', { remainingQuantity: 0, singleLimit: 1 }],
  [1, '手冲咖啡券', 'hot-beverage', '22', '32', { des: '当季豆单任选一杯，自带杯送曲奇' }],
  [
    1,
    '早餐折扣券',
    'croissant',
    '8.20',
    '12',
    { type: '1', des: '每天 10:00 前，咖啡加可颂可用', remainingQuantity: 3 },
  ],
  [2, '团课体验券', 'person-lifting-weights', '29', '80', { des: '任选一节团课，请提前一天预约', singleLimit: 3 }],
  [3, '衬衫洗护券', 't-shirt', '12', '18', { des: '含熨烫，园区内免费取送' }],
  [4, '晚市代金券', 'sushi', '85', '100', { des: '酒水除外，包间可用', minAmount: '200' }],
  [5, '夏日冰饮券', 'bubble-tea', '9.90', '16', { startDate: day(-100), endDate: day(-10), des: '中杯冰饮任选一杯' }],
]

/**
 * `rest` is spread last so that a sample can override any default. The default stock drops by 9
 * per row, so index 3 starts with 126 - 27 = 99, while index 2 sets its own stock of 0.
 */
export const vouchers = collection<Voucher>('voucher', () =>
  samples().map(([provider, name, subject, price, denomination, rest], index) => ({
    providerCode: providers.rows[provider].providerCode,
    releaseId: idOf(`voucher-release/${index}`),
    name,
    type: '0',
    price,
    denomination,
    des: null,
    startDate: day(-30),
    endDate: day(60),
    minAmount: null,
    singleLimit: 0,
    totalQuantity: 200,
    remainingQuantity: 126 - index * 9,
    logoUrl: subject && picturePath(subject, 'square'),
    ...rest,
  })),
)

type Bought = boughtApi.AroundVoucherUser & { userId: string; payTime: string | null; isInvoiced: boolean }

/**
 * Makes one row per voucher rather than one row with a quantity, because each voucher is used,
 * refunded and settled separately. A count of 2 gives two unpaid rows with the same `orderId`. The
 * price is not copied here, so later amounts come from the voucher itself.
 */
function vouchersOfOrder(voucher: Voucher, count: number, order: Pick<Bought, 'orderId' | 'userId' | 'userName'>) {
  return Array.from({ length: count }, () => ({
    ...order,
    voucherId: voucher.id,
    releaseId: voucher.releaseId,
    sellerProviderCode: voucher.providerCode,
    sellerProviderName: providerByCode(voucher.providerCode).providerName,
    payStatus: '1',
    useState: '0',
    refundStatus: '0',
    settlementStatus: '0',
    payTime: null,
    isInvoiced: false,
  }))
}

const paid = (days: number) => ({ payStatus: '2', payTime: at(days, '12:20') })
/**
 * The first number is a position in `samples`, so reordering the samples changes what was bought:
 * `[3, 2, paid(-1)]` is an order of two 手冲咖啡券. An empty state leaves the order unpaid.
 */
const purchases = (): [voucher: number, count: number, state: Partial<Bought>][] => [
  [3, 2, paid(-1)],
  [6, 2, {}],
  [7, 1, { ...paid(-3), refundStatus: '1' }],
  [2, 1, paid(-5)],
  [5, 1, { ...paid(-8), useState: '1' }],
  [4, 3, { ...paid(-15), useState: '1', settlementStatus: '2' }],
  [7, 1, { ...paid(-20), refundStatus: '2' }],
  [8, 1, { ...paid(-40), isInvoiced: true }],
]

/**
 * The state is spread over each row of its order, replacing the unpaid defaults. These sample
 * purchases do not reduce the stock of their vouchers; only `createVoucherOrder` does that.
 */
export const boughtVouchers = collection<Bought>('bought-voucher', () =>
  purchases().flatMap(([voucher, count, state], index) => {
    const order = { orderId: idOf(`voucher-order/${index}`), userId: people.lin.id, userName: people.lin.name }
    return vouchersOfOrder(vouchers.rows[voucher], count, order).map(row => ({ ...row, ...state }))
  }),
)

/**
 * The end date itself still counts as valid, because only an earlier date is over. A voucher
 * without an end date never runs out.
 */
const isOver = ({ endDate }: Voucher) => !!endDate && endDate < day()
const voucherOf = (row: Bought) => vouchers.get(row.voucherId)
/**
 * Leaves `useState` out, so a caller that needs an unused voucher has to test that as well.
 */
const isUsable = (row: Bought) => row.payStatus === '2' && row.refundStatus === '0' && !isOver(voucherOf(row))
const ownedBy = ({ me }: Call) => boughtVouchers.where({ userId: me.id })
const own = ({ me, id }: Call) => requireOwn(me, boughtVouchers.find(id), '卡券不存在')

/**
 * Reads the voucher at the time of listing, so a price changed after the purchase shows up in
 * `voucherDetail`.
 */
function listed(row: Bought) {
  const voucherDetail = voucherOf(row)
  const { name: voucherName, des: cDes, denomination: cDenomination, startDate, endDate } = voucherDetail
  return { ...row, voucherName, cDes, cDenomination, startDate, endDate, voucherDetail }
}

function createVoucherOrder(call: CallOf<typeof boughtApi.createVoucherOrder>) {
  const { voucherId, releaseId, buyVoucherCount: count } = call.input
  const voucher = vouchers.get(voucherId)
  if (voucher.releaseId !== releaseId || isOver(voucher)) refuse('该优惠券已下架')
  if (!Number.isInteger(count) || count < 1) refuse('请选择购买数量')
  if (count > voucher.remainingQuantity) refuse('优惠券库存不足')
  // Unpaid, used and refund-pending vouchers all count towards the limit; only a completed refund
  // ('2') frees a place. With a limit of 2 and 1 held, ordering 2 more makes 3 and is refused. A
  // `singleLimit` of 0 means no limit.
  const held = ownedBy(call).filter(row => row.voucherId === voucherId && row.refundStatus !== '2').length
  if (voucher.singleLimit && held + count > voucher.singleLimit) {
    refuse(`每人限购${voucher.singleLimit}张，您已下单${held}张`)
  }
  // Stock is reserved when ordering, not when paying. This comes after the last check, so a
  // refused order leaves the stock unchanged.
  voucher.remainingQuantity -= count
  const order = { orderId: newId(), userId: call.me.id, userName: call.me.nickName }
  for (const row of vouchersOfOrder(voucher, count, order)) boughtVouchers.add(row)
  return order.orderId
}

resource(voucherApi, { findById: ({ id }) => vouchers.find(id) ?? null })

resource(releaseApi, {
  // The `id` in this list is the `releaseId`; the voucher's own id is inside `voucherDetail`.
  // Sold-out vouchers stay listed, with a `releaseNum` of 0.
  getVouchersByProvider: ({ input }) =>
    orNull(
      vouchers.rows
        .filter(voucher => voucher.providerCode === input.providerCode && !isOver(voucher))
        .map(voucher => ({ id: voucher.releaseId, releaseNum: voucher.remainingQuantity, voucherDetail: voucher })),
    ),
})

resource(boughtApi, {
  createVoucherOrder,
  getVoucherUserListByOrderId: call => orNull(ownedBy(call).filter(row => row.orderId === call.input.mainOrderId)),
  mobPageVoucher: ({ me, input }) => {
    // The expired list fixes `useState` to '0', whatever the caller asks for. Without
    // `multipleRefundStatus`, both lists hold only rows that have no refund requested or
    // completed.
    const wantsExpired = input.expire === '2'
    const rows = boughtVouchers.where({
      userId: me.id,
      payStatus: input.multiplePayStatus?.split(',') ?? input.payStatus,
      refundStatus: input.multipleRefundStatus?.split(',') ?? '0',
      useState: wantsExpired ? '0' : input.useState,
    })
    return page(rows.filter(row => isOver(voucherOf(row)) === wantsExpired).map(listed), input)
  },
  findById: own,
  // Only records the request. Stock and the purchase limit stay as they are until the seller
  // agrees, and a used voucher can still be refunded as long as it has not been settled.
  applyRefund: call => {
    const row = own(call)
    if (row.payStatus !== '2') refuse('卡券尚未支付')
    if (row.refundStatus !== '0') refuse('已申请过退款')
    if (row.settlementStatus === '2') refuse('卡券已结算，无法退款')
    if (row.isInvoiced) refuse('订单已开票，请联系商家退款')
    row.refundStatus = '1'
  },
  findUnbilledList: ({ me, input }) => {
    const rows = boughtVouchers.where({ userId: me.id, payStatus: '2', refundStatus: '0', isInvoiced: false })
    // The Set reduces the rows to distinct orders, so paging counts orders and not single
    // vouchers. Two vouchers bought together appear as one entry with two items in `orderList`.
    const orders = [...new Set(rows.map(row => row.orderId))].map(orderId => ({
      orderId,
      orderList: rows
        .filter(row => row.orderId === orderId)
        .map(row => ({ ...row, payAmount: voucherOf(row).price, cdes: voucherOf(row).des })),
    }))
    return page(orders, input)
  },
})

const vouchersIn = (order: string | undefined) => boughtVouchers.rows.filter(row => row.orderId === order)

payable(
  9,
  ({ recordIdSystem }, payer) => {
    const rows = vouchersIn(recordIdSystem)
    if (!rows.length) return undefined
    // Payment changes the rows of an order together, so the first row can speak for all of them.
    if (rows[0].userId !== payer.id || rows[0].payStatus !== '1') refuse('订单已支付或已关闭')
    return {
      fee: toFen(voucherOf(rows[0]).price) * rows.length,
      settle: () => rows.forEach(row => Object.assign(row, { payStatus: '2', payTime: now() })),
    }
  },
  order => {
    // Reverses `createVoucherOrder`: each removed row gives one voucher back, so an order of 3
    // returns 3. `vouchersIn` returns a new array, so removing rows does not disturb the loop.
    for (const row of vouchersIn(order)) {
      voucherOf(row).remainingQuantity += 1
      boughtVouchers.remove(row.id)
    }
  },
)

steps('在售卡券', vouchers, ({ name, price }) => `${name}：${price} 元`, { 改价: priceStep('price') }, { isTool: true })

steps('周边卡券', boughtVouchers, row => `${row.userName}：${row.sellerProviderName}・${voucherOf(row).name}`, {
  扫码核销: { when: row => isUsable(row) && row.useState === '0', run: row => void (row.useState = '1') },
  同意退款: {
    when: row => row.refundStatus === '1',
    run: row => {
      row.refundStatus = '2'
      // A used voucher has been consumed, so only an unused one goes back on sale.
      if (row.useState === '0') voucherOf(row).remainingQuantity += 1
    },
  },
  与商家结算: {
    // A voucher under refund cannot be settled, and `applyRefund` refuses a settled one, so the
    // two outcomes exclude each other.
    when: row => row.useState === '1' && row.refundStatus === '0' && row.settlementStatus !== '2',
    run: row => void (row.settlementStatus = '2'),
  },
})
