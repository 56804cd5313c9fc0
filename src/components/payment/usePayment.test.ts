/*
 * Runs `usePayment` behind the buttons of the sheet and the rows, and checks the requests for
 * payment, the messages and the page's callbacks. The API, the platform and the user store are
 * mocked through `world`, while the payment store is the real one. A test mounts a page with
 * `createPage`, clicks with `tap`, ends the payment with `settle` and answers the dialog that
 * follows. `settle` has an effect only once the provider is open, because `world.end` is set at
 * that moment.
 */
import { createPinia, setActivePinia } from 'pinia'
import { flushPromises, mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import { modal } from '@/common/modal'
import { PaymentError, paymentFailure } from '@/platform/payment'
import { answerDialog as answer } from '../../../test/answerDialog'
import PayRows from './PayRows.vue'
import PaySheet from './PaySheet.vue'
import type { PayFlowOptions } from './payFlowOptions'
import { orderOnce, usePayment, type orderTypes, type PayOrder } from './usePayment'

/**
 * `vi.mock` is moved above this declaration, so the mocks may touch `world` only inside functions
 * that run later.
 */
const world = reactive({
  isOnTop: true,
  enterprise: {} as object,
  sent: [] as Record<string, unknown>[],
  toasts: [] as string[],
  /** Ends the payment at the provider: as paid, or with a failure. */
  end: (_failure?: Error) => {},
  /** The request for the payment order is answered once this promise settles. */
  orderInfo: Promise.resolve(),
})
vi.mock('@/api/pay', () => ({
  getPayOrderInfo: async (request: Record<string, unknown>) => {
    world.sent.push(request)
    await world.orderInfo
    return { data: { orderInfo: '' } }
  },
}))
vi.mock('@/store', async () => ({
  ...(await import('@/store/modules/payment')),
  useUserStore: () => ({ userInfo: { nickName: '小林', phone: '138' }, currentEnterpriseInfo: world.enterprise }),
}))
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  usePage: () => ({
    isOnTop: () => world.isOnTop,
    whenOnTop: async () => world.isOnTop,
    locked: (work: () => unknown) => work(),
  }),
  onBackPress: () => {},
  toast: (text: string) => text && world.toasts.push(text),
}))
vi.mock('@/platform/payment', async original => ({
  ...(await original<object>()),
  paymentProviders: async () => [{ id: 'alipay' }],
  // Stays pending until a test calls `world.end`, as while the user is in the provider's app.
  payOrder: () => new Promise((resolve, reject) => (world.end = failure => (failure ? reject(failure) : resolve({})))),
}))

type Row = { id: string } | void
const cancelled = paymentFailure('cancelled', 'wxpay')
const member = { realName: '林可', enterpriseId: 'E', enterpriseName: '云谷' }
let view: VueWrapper | undefined

function show<State>(setup: () => State, render: (state: State) => unknown) {
  let state!: State
  view = mount({
    setup() {
      state = setup()
      return () => render(state)
    },
  })
  return state
}

function createPage(options: Partial<PayFlowOptions<Row, PayOrder>> = {}, kind: keyof typeof orderTypes = 'mall') {
  const [paid, end, putOff] = [vi.fn(), vi.fn(), vi.fn()]
  // The amount has to come to the 1990 fen of `shownFen`, or the flow would take the price as
  // changed and charge nothing.
  const order = (row: Row) => ({ recordIdSystem: row?.id ?? '1', body: '咖啡', amount: '19.90' })
  const payment = show(
    () =>
      usePayment<PayOrder, Row>(kind, {
        order,
        shownFen: () => 1990,
        standing: async () => 'unpaid',
        paysFor: null,
        paid,
        end,
        putOff,
        ...options,
      }),
    payment => [h(PaySheet, { payment }), h(PayRows, { payment, tapPays: true, fullNames: true })],
  )
  return { payment, paid, end, putOff }
}

async function tap(...texts: string[]) {
  await flushPromises()
  // The clicks follow each other without a pause for promises or rendering, so a second text is
  // tapped when the first payment has just begun.
  for (const text of texts)
    view!
      .findAll('button')
      .find(button => button.text() === text)!
      .element.click()
  await flushPromises()
}
async function settle(failure?: Error) {
  await flushPromises()
  world.end(failure)
  await flushPromises()
}
beforeEach(() => {
  // Attempts are kept in the storage, so one in doubt would raise a question in a later test.
  localStorage.clear()
  setActivePinia(createPinia())
  Object.assign(world, { isOnTop: true, enterprise: member, sent: [], toasts: [], orderInfo: Promise.resolve() })
  modal.answer('confirm')
})
afterEach(() => {
  view?.unmount()
  view = undefined
})

// The amount '19.90' has to arrive as 1990: in floating point, 19.9 * 100 gives
// 1989.9999999999998.
test.each([
  ['mall', member, { orderType: 7, nickName: '林可', enterpriseId: 'E', enterpriseName: '云谷', payFrom: '1' }],
  ['voucher', {}, { orderType: 9, nickName: '小林' }],
  ['topUp', {}, { orderType: 5 }],
  ['activity', member, { orderType: 8, nickName: '小林' }],
] as const)('a payment of the kind %s names the payer and the exact price in fen', async (kind, enterprise, fields) => {
  world.enterprise = enterprise
  createPage({}, kind).payment.open()
  await tap('支付宝', '确认')
  expect(world.sent).toEqual([
    {
      ...{ accountCode: '003', sourceType: 3, platform: 'app-plus', noErrorTips: true, telephone: '138' },
      ...{ provider: 'alipay', recordIdSystem: '1', body: '咖啡', totalFee: 1990, ...fields },
    },
  ])
})

test('one payment runs at a time', async () => {
  const { payment, paid } = createPage()
  payment.open({ id: 'A' })
  // The second and third taps come while the first payment runs, and so does the call that opens
  // the sheet for B. None of them may send a request.
  await tap('确认', '确认', '微信支付')
  payment.open({ id: 'B' })
  expect([payment.isOpen, payment.isBusy]).toEqual([false, true])
  await settle()
  expect(paid).toHaveBeenCalledExactlyOnceWith({ id: 'A' })
  expect(world.sent.map(({ recordIdSystem }) => recordIdSystem)).toEqual(['A'])
})

test('another try after a failed payment pays the same order, unless the user has changed the quantity', async () => {
  let [count, made] = [1, 0]
  // The first call fails and is not remembered, so the next tap creates `order 2`. The same count
  // then gets `order 2` back without a new call, while count 2 creates `order 3`.
  const create = orderOnce(async (_: { count: number }) => {
    if (!made++) throw { code: 300, msg: '库存不足' }
    return `order ${made}`
  })
  const order = async () => ({ recordIdSystem: await create({ count }), body: '', amount: count })
  const { payment, putOff } = createPage({ order, shownFen: () => count * 100 })
  payment.open()
  await tap('确认')
  expect([payment.isOpen, world.toasts]).toEqual([true, ['库存不足']])
  // Assigns the outer `count`, which `order` and `shownFen` read. "confirm" reopens the sheet for
  // the next round, and "cancel" in the last one calls `putOff`.
  for (count of [1, 1, 2]) {
    await tap('确认')
    await settle(cancelled)
    expect(await answer(count === 1 ? 'confirm' : 'cancel')).toBe('支付失败|是否继续支付')
  }
  expect(world.sent.map(({ recordIdSystem }) => recordIdSystem)).toEqual(['order 2', 'order 2', 'order 3'])
  expect([payment.isOpen, payment.isBusy, putOff.mock.calls.length]).toEqual([false, false, 1])
})

// A missing provider skips the question even where `question` is set, and the flow returns before
// `putOff`, hence 0 in the last row.
test.each([
  ['notice', cancelled, '支付失败|', 1],
  ['reason', cancelled, '|支付失败,用户取消支付!', 1],
  ['question', new PaymentError('wxpay', 'UNIMPLEMENTED'), '|当前设备不支持该支付方式\n可在订单中支付', 0],
] as const)(
  'the option `afterFailure` decides what the app says after a failed payment, unless the device lacks the provider: %s',
  async (afterFailure, error, said, timesPutOff) => {
    const { payment, putOff } = createPage({ afterFailure, forgetsChoice: true, waiting: '可在订单中支付' })
    await tap('微信支付')
    await settle(error)
    expect(await answer()).toBe(said)
    expect([putOff.mock.calls.length, payment.isBusy, payment.provider]).toEqual([timesPutOff, false, undefined])
  },
)

test('no payment is requested if the device lacks the provider, nor if the order was refused', async () => {
  const [order, refused] = [vi.fn(), vi.fn()]
  // One refusal is an object with a `msg`, the other a bare string; `refused` has to get readable
  // text from both.
  order.mockRejectedValueOnce({ code: 50003, msg: '已下架' }).mockRejectedValueOnce('已售完')
  const { payment } = createPage({ deviceOnly: true, order, refused })
  payment.open()
  // The provider chosen at first is not `alipay`, the one on this device, so the flow stops before
  // `order`.
  await tap('确认')
  expect([await answer(), payment.isOpen, order.mock.calls.length]).toEqual(['暂不支付H5端支付|', false, 0])
  for (const text of ['已下架', '已售完']) {
    payment.open()
    await tap('支付宝', '确认')
    expect([refused.mock.lastCall![0], payment.isOpen, world.sent]).toEqual([text, false, []])
  }
})

test('"取消" first asks, and says where the unpaid order can be found', async () => {
  const { payment, putOff } = createPage({ cancelHint: '可在记录中继续支付' })
  payment.open()
  await tap('取消')
  // Answering "cancel" to the question keeps the sheet open; confirming it closes the sheet and
  // calls `putOff`.
  expect([await answer('cancel'), payment.isOpen]).toEqual(['是否确认取消支付|可在记录中继续支付', true])
  await tap('取消')
  await answer()
  expect([payment.isOpen, putOff.mock.calls.length]).toEqual([false, 1])
})
