import { beforeEach, expect, test } from 'vitest'
import { office, people, phoneOf, sentTo, useApp, type Phone } from './app'
import { holdAnswer, pickInSheet } from './steps'

// These tests play a user who leaves an order form during a slow answer, and orders the same again.

useApp()

interface Purchase {
  kind: string
  person: { phone: string }
  /** Goes from the home tab to the page from which the form opens. */
  find: (phone: Phone) => Promise<unknown>
  /** Opens the form and fills it in. */
  open: (phone: Phone) => Promise<unknown>
  /** The taps that send the form. */
  send: string[]
  /** The operation that creates the order. */
  operation: string
  /** What the question calls a new order. */
  step: string
  /** The taps from the new order to its payment. */
  pay: string[]
  thanks: string
}

const purchases: Purchase[] = [
  {
    kind: 'voucher',
    person: people.chen,
    find: phone => phone.tapAll('周边服务', '半日咖啡'),
    open: phone => phone.top.locator('.detail-voucher', { hasText: '早餐折扣券' }).getByRole('button').click(),
    send: ['提交订单', '确认'],
    operation: '/aroundVoucherUser/createVoucherOrder',
    step: '购买',
    pay: ['确认支付'],
    thanks: '支付成功',
  },
  {
    kind: 'goods',
    person: people.lin,
    find: phone => phone.tapAll('商城', '屋顶农场番茄', '立即购买'),
    async open(phone) {
      await phone.top.locator('.sku-sheet').getByRole('button', { name: '立即购买' }).click()
      await phone.sees('默认')
    },
    send: ['提交订单'],
    operation: '/shopOrder/saveOrder',
    step: '下单',
    pay: ['支付宝', '确认支付'],
    thanks: '您的订单已提交成功',
  },
  {
    kind: 'deposit',
    person: people.chen,
    find: phone => phone.tap('服务'),
    async open(phone) {
      await phone.tap('物品借用')
      await pickInSheet(phone, '预计领取时间', '确认')
    },
    send: ['提交'],
    operation: '/borrowItemRecord/save',
    step: '借用',
    pay: ['确定', '确认支付'],
    thanks: '您已成功提交',
  },
  {
    kind: 'slot',
    person: people.chen,
    find: phone => phone.tapAll('服务', '职工之家', '青丝理发'),
    async open(phone) {
      await phone.card('精剪').getByRole('button').click()
      await phone.tap('20:00-21:00')
    },
    send: ['确认预约'],
    operation: '/mpBodyBuilding/calculationFee',
    step: '预约',
    pay: ['立即缴费', '确认', '确认支付'],
    thanks: '查看记录',
  },
  {
    kind: 'free slot',
    person: people.chen,
    async find(phone) {
      await phone.tapAll('服务', '职工之家', '云谷健身房')
      await phone.card('瑜伽小班').getByRole('button').click()
    },
    open: phone => phone.tapAll('20:00-21:00', '确认预约'),
    send: ['提交'],
    operation: '/mpBodyBuilding/calculationFee',
    step: '预约',
    pay: [],
    thanks: '准时光临云谷健身房',
  },
]

const purchaseOf = (kind: string) => purchases.find(one => one.kind === kind)!

beforeEach(() => office('fresh'))

test.each(purchases)(
  '$kind: who orders the same again before the first answer comes is asked; once they have paid, no notice says "unpaid"',
  async ({ person, find, open, send, operation, step, pay, thanks }) => {
    const phone = await phoneOf(person)
    await find(phone)
    const orders = sentTo(phone, operation)
    const answer = await holdAnswer(phone, operation)
    await phone.hurries()
    await phone.rests()
    await open(phone)
    await phone.tapAll(...send)
    await answer.given
    await phone.back()
    await phone.rests()
    await open(phone)
    await phone.tapAll(...send)
    await phone.sees(/提交过相同的订单，可能已成功/)
    expect(await phone.page.getByText('原来的预约将被取消').count(), 'a free slot stays booked').toBe(0)
    expect(orders).toHaveLength(1)

    await phone.tapAll(`继续${step}`, ...pay)
    await phone.sees(thanks)
    answer.release()
    await phone.page.waitForTimeout(1000)
    expect(await phone.page.getByText(/尚未支付|未支付押金|可在我的订单中支付/).count()).toBe(0)
    expect(orders).toHaveLength(2)
  },
)

interface FirstTry {
  operation: string
  msg: string
  /** The taps that lead from the new order to the request that is refused. */
  taps?: string[]
  /** Fills in the form for the second try, where the user is back on it. */
  again?: Purchase['open']
}

test.each<[string, Purchase, FirstTry]>([
  ['an order', purchaseOf('voucher'), { operation: '/createVoucherOrder', msg: '优惠券库存不足' }],
  [
    'the payment for an order that the second one has closed',
    purchaseOf('slot'),
    {
      operation: '/getPayOrderInfo',
      msg: '系统繁忙',
      taps: ['立即缴费', '确认'],
      again: phone => phone.tap('20:00-21:00'),
    },
  ],
])(
  'who has left a page and paid on another hears nothing more of the first try, even if %s is refused late',
  async (_, { person, find, open, send, step, pay, thanks }, { operation, msg, taps = [], again = open }) => {
    const phone = await phoneOf(person)
    await find(phone)
    const answer = await holdAnswer(phone, operation)
    await phone.hurries()
    await phone.rests()
    await open(phone)
    await phone.tapAll(...send, ...taps)
    await answer.given
    await phone.back()
    await phone.rests()
    await again(phone)
    await phone.tapAll(...send)
    if (!taps.length) await phone.tap(`继续${step}`)
    await phone.tapAll(...pay)
    await phone.sees(thanks)
    answer.release({ code: 50003, msg, data: null })
    await phone.page.waitForTimeout(2000)
    expect(await phone.page.getByText(new RegExp(`已关闭|支付失败|尚未支付|${msg}`)).count()).toBe(0)
  },
)
