import * as bills from '@/api/apartmentBill'
import { checkApartmentBind } from '@/api/apartmentBind'
import { mobPageVoucher } from '@/api/aroundVoucherUser'
import { findActivityOrderList } from '@/api/momentActivityOrder'
import * as bookings from '@/api/mpBodyBuilding'
import * as shopCoupon from '@/api/shopCoupon'
import * as shopOrder from '@/api/shopOrder'
import type { PageMessages } from '@/platform'
import type { PagePath } from '@/platform/routes'
import { idOf } from '../../sandbox/kit/ids'
import { day } from '../../sandbox/kit/time'
import { areaIds, first, firstPage, people } from './visit'

async function dueBill() {
  const contractIds = [(await first(checkApartmentBind({}))).contractId]
  return first(bills.findPageList({ ...firstPage, contractIds, payStatus: 1, approvalStatus: '1' }))
}

/**
 * Repeats an earlier booking that cost money, for a time slot of tomorrow that nobody has booked. Returns the new
 * booking, still unpaid: `calculationFee` creates it.
 */
async function newBooking() {
  const filter = { areaId: areaIds.yungu, phone: people.lin.phone, suitType: 0, businessType: null }
  const former = await first(
    bookings.findPageList({ ...firstPage, ...filter, beginDate: '', endDate: '' }),
    row => Number(row.receMoney) > 0 && !row.skuInfo,
  )
  const slot = await first(bookings.findTimesList({ tonyId: former.tonyId, date: day(1) }), row => !row.number)
  return (await bookings.calculationFee({ ...former, applyDate: day(1), timesId: slot.id })).data
}

async function unpaidVouchers() {
  const row = await first(mobPageVoucher({ ...firstPage, onlyOwner: '1', payStatus: '1' }))
  const { releaseId, voucherId, sellerProviderCode: providerCode, orderId: mainOrderId } = row
  return { releaseId, voucherId, providerCode, mainOrderId, continuePay: '1' as const }
}

async function soldCoupon() {
  const { data } = await shopCoupon.findList4App(firstPage)
  return data!.appointCoupons!.find(({ getType }) => getType === 2)!
}

/** A place in the app where users pay, such as the page for parking fees. */
export interface Till {
  kind: string
  orderType?: number
  path: PagePath
  send?: () => Promise<Partial<PageMessages>>
  /** The taps that lead from the opened page to the request for a payment order. */
  taps: string[]
  /** The button among the `taps` that reads 支付确认中 after the user has paid, until the park hears of the payment. */
  waits?: string
  /** A text that shows after a successful payment. */
  thanks: string
  /** True if the backend has no record that tells whether the order was paid: an unknown result then stays unknown. */
  staysUnknown?: boolean
  /**
   * The button on the local backend's page `/office` that raises the price while the user is about to pay, and the new
   * amount in fen.
   */
  rise?: { group: string; step: string; id?: string; text?: string; fee: number }
  /** The page that shows the order after the payment, and the button there that cancels an order while it is unpaid. */
  records?: { path: PagePath; cancel: string; send?: (sent: Partial<PageMessages>) => Partial<PageMessages> }
}

export const tills: Till[] = [
  {
    kind: 'rent',
    orderType: 2,
    path: '/pages/service/apartment-bind/charge-detail',
    send: async () => ({ 'channel2_apply-apartment_detail:lease': { data: await dueBill() } }),
    taps: ['缴费', '支付宝', '确定'],
    waits: '缴费',
    thanks: '缴费成功',
  },
  {
    kind: 'deposit',
    orderType: 4,
    path: '/pages/enterprise/goods-borrow/records',
    taps: ['继续支付', '支付宝', '确定'],
    waits: '继续支付',
    thanks: '提交成功',
    records: { path: '/pages/enterprise/goods-borrow/records', cancel: '取消' },
  },
  {
    kind: 'top-up',
    orderType: 5,
    path: '/pages/enterprise/enterprise-charge/index',
    taps: ['1000', '充值', '支付宝', '确定'],
    thanks: '充值成功',
    staysUnknown: true,
  },
  {
    kind: 'booking',
    orderType: 6,
    path: '/pages/enterprise/gym-reservation/settlement',
    send: async () => ({ 'channel-key2_gym-reservation_settlement': await newBooking() }),
    taps: ['立即缴费', '支付宝', '确认'],
    waits: '立即缴费',
    thanks: '预约记录',
    records: {
      path: '/pages/enterprise/gym-reservation/detail',
      send: sent => ({ 'channel2_gym-reservation_detail': sent['channel-key2_gym-reservation_settlement'] }),
      cancel: '取消预约',
    },
  },
  {
    kind: 'mall order',
    orderType: 7,
    path: '/pages/special-mall/shopping-cart/pay-order',
    send: async () => {
      const form = await first(shopOrder.findList({ ...firstPage, orderStatus: 0 }))
      return { 'channe_shopping-cart_payOrder': { form, fromPage: 2 } }
    },
    taps: ['支付宝'],
    thanks: '您的订单已提交成功',
    rise: { group: '商城订单', step: '改价', text: '88', fee: 8800 },
    records: { path: '/pages/special-mall/order/records', cancel: '取消订单' },
  },
  {
    kind: 'activity',
    orderType: 8,
    path: '/pages/special-moment/activity/order-detail',
    send: async () => ({
      channe_moment_activity_order_detail: await first(findActivityOrderList(firstPage), row => row.status === 3),
    }),
    taps: ['支付宝', '马上支付'],
    waits: '马上支付',
    thanks: '您已成功报名',
    rise: { group: '收费活动', step: '改价', id: idOf('moment-activity/7'), text: '99', fee: 9900 },
    records: { path: '/pages/special-moment/activity/order-records', cancel: '取消订单' },
  },
  {
    kind: 'voucher',
    orderType: 9,
    path: '/pages/special-around/order/settlement',
    send: async () => ({ channel2_order_settlement: await unpaidVouchers() }),
    taps: ['提交订单', '支付宝', '确认'],
    thanks: '我的卡券',
    rise: { group: '在售卡券', step: '改价', id: idOf('voucher/6'), text: '20', fee: 4000 },
  },
  {
    kind: 'coupon',
    orderType: 10,
    path: '/pages/special-mall/discount/detail',
    send: async () => ({ channe_special_mall_discount: await soldCoupon() }),
    taps: ['立即购买', '支付宝', '确认'],
    thanks: '您的订单已提交成功',
    rise: { group: '商城优惠券', step: '改价', id: idOf('shopCoupon/工位焕新券'), text: '29', fee: 2900 },
    staysUnknown: true,
  },
  {
    kind: 'parking fee',
    path: '/pages/home/search-parking/car-pay',
    taps: ['查询缴费', '确认支付', '支付宝'],
    waits: '确认支付',
    thanks: '赵师傅',
    rise: { group: '临时停车', step: '多停一小时', fee: 2000 },
  },
]
