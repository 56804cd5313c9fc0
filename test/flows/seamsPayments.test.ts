import { beforeAll, describe, expect, test } from 'vitest'
import * as bills from '@/api/apartmentBill'
import { checkApartmentBind } from '@/api/apartmentBind'
import { mobPageVoucher } from '@/api/aroundVoucherUser'
import { findActivityOrderList } from '@/api/momentActivityOrder'
import * as bookings from '@/api/mpBodyBuilding'
import * as shopCoupon from '@/api/shopCoupon'
import * as shopOrder from '@/api/shopOrder'
import type { PageMessages } from '@/platform'
import type { PagePath } from '@/platform/routes'
import { day } from '../../sandbox/kit/time'
import { office, Phone, running, useApp } from './app'
import { areaIds, first, firstPage, people } from './visit'
import { newVisitor, planVisits, type Stop } from './visiting'
import { refuseOnce } from './steps'

useApp()

async function dueBill() {
  const contractIds = [(await first(checkApartmentBind({}))).contractId]
  return first(bills.findPageList({ ...firstPage, contractIds, payStatus: 1, approvalStatus: '1' }))
}

/** One that was paid for before, once more for tomorrow. */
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

const charged = async () => ((await office('charges')) as unknown[]).length

interface Till {
  kind: string
  orderType?: number
  path: PagePath
  send?: () => Promise<Partial<PageMessages>>
  /** From the page as it opens to the request for a payment order. */
  taps: string[]
  /** Shows once the money is there; without it the page leaves. */
  thanks?: string
  /** No record tells an unknown result. */
  staysUnknown?: boolean
}

const tills: Till[] = [
  {
    kind: 'rent',
    orderType: 2,
    path: '/pages/service/apartment-bind/charge-detail',
    send: async () => ({ 'channel2_apply-apartment_detail:lease': { data: await dueBill() } }),
    taps: ['缴费', '支付宝', '确定'],
    thanks: '缴费成功',
  },
  {
    kind: 'deposit',
    orderType: 4,
    path: '/pages/enterprise/goods-borrow/records',
    taps: ['继续支付', '支付宝', '确定'],
    thanks: '提交成功',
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
  },
  {
    kind: 'activity',
    orderType: 8,
    path: '/pages/special-moment/activity/order-detail',
    send: async () => ({
      channe_moment_activity_order_detail: await first(findActivityOrderList(firstPage), row => row.status === 3),
    }),
    taps: ['支付宝', '马上支付'],
    thanks: '您已成功报名',
  },
  {
    kind: 'voucher',
    orderType: 9,
    path: '/pages/special-around/order/settlement',
    send: async () => ({ channel2_order_settlement: await unpaidVouchers() }),
    taps: ['提交订单', '支付宝', '确认'],
  },
  {
    kind: 'coupon',
    orderType: 10,
    path: '/pages/special-mall/discount/detail',
    send: async () => ({ channe_special_mall_discount: await soldCoupon() }),
    taps: ['立即购买', '支付宝', '确认'],
    thanks: '您的订单已提交成功',
    staysUnknown: true,
  },
  {
    kind: 'parking fee',
    path: '/pages/home/search-parking/car-pay',
    taps: ['查询缴费', '确认支付', '支付宝'],
    thanks: '赵师傅',
  },
]

const paidOrders = 'kestrine:PAYMENT_TRIES'

// The order stays open through every failure, so each ending needs a backend of its own.
describe.each([
  ['确认支付', ['refused', '取消支付'], 'late'],
  ['结果未知', ['支付失败'], 'prompt'],
])('ending in %s after %j, with a %s notice', (ending, failures, value) => {
  let start: Stop
  beforeAll(async () => {
    await office('fresh')
    await office('switch', { name: 'paymentNotice', value })
    const { browser, url } = running()
    ;[start] = await planVisits(browser, url, 'tabBars/service')
    start.storage['kestrine:vuex_history_plate'] = '"粤B12345"'
  })

  test.each(tills)('$kind: every failure is told, and the money goes once', async till => {
    const { browser, url } = running()
    const visitor = await newVisitor(browser, url)
    const phone = new Phone(visitor.page)
    const stop = { ...start, path: till.path, address: till.path, entry: undefined, send: (await till.send?.()) ?? {} }
    const operation = `${till.orderType ? '' : '/pay-server'}/pay/getPayOrderInfo`
    const dialog = phone.page.getByRole('dialog')

    async function attempt(outcome: string) {
      expect(await visitor.visit(stop)).toEqual([])
      if (outcome === 'refused') await refuseOnce(operation)
      const asked = phone.page.waitForRequest(`**${operation}*`)
      await phone.tapAll(...till.taps)
      const request = await asked
      if (outcome !== 'refused') await dialog.filter({ hasText: '结果未知' }).getByText(outcome).click()
      return request
    }

    for (const failure of failures) {
      await attempt(failure)
      await dialog.filter({ hasText: /支付失败/, hasNotText: '结果未知' }).waitFor()
    }
    const before = await charged()
    const request = await attempt(ending)
    expect(request.postDataJSON().orderType).toBe(till.orderType)
    if (till.staysUnknown && ending === '结果未知') await phone.sees('支付结果未知!')
    else await (till.thanks ? phone.sees(till.thanks) : phone.isAt('/pages/tabBars/service'))

    if (value === 'late' && till.kind !== 'top-up') {
      // The records still read unpaid.
      start.storage[paidOrders] = await phone.page.evaluate(key => localStorage[key], paidOrders)
      expect(await visitor.visit(stop)).toEqual([])
      const refusal = phone.page.getByText('订单已支付')
      for (const text of till.taps) {
        await phone.rests()
        if (!(await refusal.isVisible())) await phone.tap(text)
      }
      await phone.sees('订单已支付')
    }
    expect(await charged()).toBe(before + 1)
    expect(phone.problems).toEqual([])
    await phone.page.close()
  })
})
