/*
 * Checks what the app says and asks when a user has paid but the park does not know it yet. Table
 * rows describe how to buy and pay for an activity, a time slot and goods, and one test runs them
 * all. The parking tests share `driverWho`, which pays a fee and restarts the app, so that only
 * what the phone has stored can remind it of the payment. The number of entries in `charges` shows
 * whether money was taken a second time.
 */
import { beforeEach, expect, test } from 'vitest'
import type { PagePath } from '@/platform/routes'
import { shiftClock } from '../clock'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { tapAndAgree } from './steps'

useApp()

interface Purchase {
  kind: string
  person: { phone: string }
  /** Starts at the home tab, and ends with the tap that sends the order. */
  order: (phone: Phone) => Promise<unknown>
  /**
   * The taps that lead from the sent order to the finished payment, in this order. `thanks` is the
   * text that appears after the last of them.
   */
  pay: string[]
  thanks: string
  /**
   * Written as the records show it, with two decimals: 68.00, although the button of the activity
   * says ￥68.
   */
  amount: string
  records: PagePath
  /** The text of the button with which the user declines when the app asks whether to order again. */
  no: string
}

const purchases: Purchase[] = [
  {
    kind: 'activity',
    person: people.chen,
    async order(phone) {
      await phone.tap('圈子')
      await phone.top.getByRole('tab', { name: '活动' }).click()
      await phone.tapAll('陶艺拉坯体验', '立即报名')
      await phone.type('请输入姓名', '陈屿')
      await tapAndAgree(phone, '确认支付：￥68', '报名信息确认')
    },
    pay: ['确认支付', '确定'],
    thanks: '支付确认中',
    amount: '68.00',
    records: '/pages/special-moment/activity/order-records',
    no: '不再报名',
  },
  {
    kind: 'slot',
    person: people.chen,
    async order(phone) {
      await phone.tapAll('服务', '职工之家', '青丝理发')
      await phone.card('精剪').getByRole('button').click()
      await phone.tapAll('20:00-21:00', '确认预约')
    },
    pay: ['立即缴费', '确认', '确认支付'],
    thanks: '查看记录',
    amount: '38.00',
    records: '/pages/enterprise/gym-reservation/record',
    no: '不再预约',
  },
  {
    kind: 'goods',
    person: people.lin,
    async order(phone) {
      await phone.tapAll('商城', '屋顶农场番茄', '立即购买')
      // The page behind the sheet has a button of the same name, so the search is limited to the
      // sheet.
      await phone.top.locator('.sku-sheet').getByRole('button', { name: '立即购买' }).click()
      await phone.tap('提交订单')
    },
    pay: ['支付宝', '确认支付'],
    thanks: '您的订单已提交成功',
    amount: '12.80',
    records: '/pages/special-mall/order/records',
    no: '不再下单',
  },
]

// With the late notice, a paid order stays unconfirmed until a test takes a further step. The
// counts of `charges` rely on no charge being left over from an earlier test.
beforeEach(async () => {
  await office('fresh')
  await office('switch', { name: 'paymentNotice', value: 'late' })
})

test.each(purchases)(
  '$kind: if an order closes before the park knows of its payment, its card tells how to get a refund; the app asks before a new order',
  async ({ person, order, pay, thanks, amount, records, no }) => {
    const phone = await phoneOf(person)
    await order(phone)
    await phone.tapAll(...pay)
    await phone.sees(thanks)
    // The order closes although the user has paid, because the park has not heard of the payment.
    await office('step', { group: '支付通知', step: '超时关闭订单' })
    await phone.open(records)
    const card = phone.card('已取消')
    await card.getByText(new RegExp(`已支付 ￥${amount}，园区尚未确认，请联系园区退款`)).waitFor()

    // Cutting off the part from `#` drops the current page: `/#/pages/tabBars/home` becomes `/`.
    // The app starts anew on the home tab, where `order` has to begin.
    await phone.page.goto(phone.page.url().split('#')[0]!)
    await order(phone)
    await phone.sees('原订单已关闭')
    await phone.tap(no)
    expect(await office('charges')).toHaveLength(1)
  },
)

test('an order that expires before the park knows of its payment says how much was paid, and whom to ask', async () => {
  const { person, order, pay, thanks } = purchases.find(({ kind }) => kind === 'goods')!
  const phone = await phoneOf(person)
  await order(phone)
  await phone.tapAll(...pay)
  await phone.sees(thanks)
  await phone.open('/pages/special-mall/order/records')
  const card = phone.card('支付确认中')
  const advice = /已支付 ￥12.80，园区尚未确认，请联系园区退款/
  expect(await card.getByText(advice).count()).toBe(0)

  const passed = 31 * 60_000
  // Moves the clock on by 31 minutes (1,860,000 ms), here and in the page. The page receives the
  // function as source text, so `shiftClock` must not depend on anything outside its own body.
  shiftClock(passed)
  await phone.page.evaluate(`(${shiftClock})(${passed})`)
  await card.getByText(advice).waitFor()
  await card.getByText('屋顶农场番茄').click()
  await phone.isAt('/pages/special-mall/order/detail')
  await phone.top.getByText(advice).waitFor()
  await phone.top.getByText('支付确认中').first().waitFor()
})

/**
 * A driver who has paid a parking fee, has restarted the app and is on the parking page again. `changes` returns the
 * fields to replace in the car park's answers about the fee.
 */
async function driverWho(changes: () => object) {
  const phone = await phoneOf(people.lin)
  // `changes` is called for each answer, so a test can alter the fee between two queries. A field
  // set to `undefined` disappears from the JSON altogether.
  await phone.page.route('**/findChargeByCarNumber*', async route => {
    const response = await route.fetch()
    const { data, ...envelope } = await response.json()
    await route.fulfill({ response, json: { ...envelope, data: { ...data, ...changes() } } })
  })
  // The stored value is itself JSON, hence the quotes inside the quotes.
  await phone.page.evaluate(() => void (localStorage['kestrine:vuex_history_plate'] = '"粤B12345"'))
  async function restart() {
    await phone.page.goto(phone.page.url().split('#')[0]!)
    await phone.isAt('/pages/tabBars/home')
    await phone.open('/pages/home/search-parking/car-pay')
  }
  // The first restart lets the app read the number plate just stored; the second, after the
  // payment, clears everything it held only in memory.
  await restart()
  await phone.tapAll('查询缴费', '确认支付', '支付宝', '确认支付')
  await phone.sees('赵师傅')
  await restart()
  return phone
}

test('a driver who has seen that nothing is due pays the next fee without a question', async () => {
  // Leave out `orderMoney`, the amount paid so far, as some car parks do.
  const phone = await driverWho(() => ({ orderMoney: undefined }))
  await office('step', { group: '支付通知', step: '送达' })
  await phone.tap('查询缴费')
  await phone.sees('0.00')
  await office('step', { group: '临时停车', step: '多停一小时' })
  await phone.tapAll('查询缴费', '确认支付', '支付宝', '确认支付')
  await phone.sees('赵师傅')
  // The newest charge comes first: 500 for the added hour, then 1500 for the ￥15.00 that
  // `driverWho` paid. The array must match in length, so a third charge would fail.
  expect(await office('charges')).toMatchObject([{ fee: 500 }, { fee: 1500 }])
})

test('even if a discount lowers the parking fee, the app still counts the payment as unconfirmed', async () => {
  // Empty at first, so that `driverWho` pays the full ￥15.00. The loop then replaces it, and the
  // next query sees the new values.
  let discounted = {}
  const phone = await driverWho(() => discounted)
  // Some car parks send `null` as the amount paid so far until they know of a payment.
  for (const [realCharge, orderMoney] of [
    ['13.00', null],
    ['0.00', '0.00'],
    ['13.00', '0.00'],
  ]) {
    discounted = { realCharge, orderMoney }
    await phone.tap('查询缴费')
    await phone.sees(realCharge!)
  }
  await phone.tapAll('支付确认中', '支付宝')
  await phone.sees('已支付 ￥15.00，正在等待园区确认')
  await phone.tap('不再支付')
  expect(await office('charges')).toHaveLength(1)
})
