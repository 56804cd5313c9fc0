/*
 * Tests `$doPay` with the backend, the toast and the payment provider replaced by fakes. The fakes
 * record their calls in `world` and take their outcome from it: `reply` is the backend's answer,
 * `failure` what the provider throws. The dialog is the real `modal`, so the tests read the error
 * text from its state.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { PaymentError } from '@/platform/payment'
import { modal } from './modal'
import { $doPay, isCertainlyUnpaid, type PayRequest } from './payment'

/**
 * `vi.mock` factories run before the rest of the module, so the object that they use must be
 * hoisted as well.
 */
const world = vi.hoisted(() => ({
  sent: [] as unknown[],
  paid: [] as unknown[],
  toasts: [] as string[],
  reply: undefined as unknown,
  failure: undefined as unknown,
}))
vi.mock('@/api/pay', () => ({
  getPayOrderInfo: async (request: unknown) => {
    world.sent.push(request)
    // An undefined `reply` makes the backend call reject, while `{ data: null }` is an answer
    // without an order; `$doPay` must give the same reason for both.
    if (!world.reply) throw { code: 300, msg: '订单已关闭' }
    return world.reply
  },
}))
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  toast: (text: string) => world.toasts.push(text),
}))
vi.mock('@/platform/payment', async original => ({
  ...(await original<object>()),
  payOrder: async (order: unknown) => {
    world.paid.push(order)
    if (world.failure) throw world.failure
    return 'paid'
  },
}))

const request = { totalFee: 1999, provider: 'wxpay', orderType: 7, recordIdSystem: '1' } as PayRequest

// Changes the fields of the same object, since the fakes hold a reference to it, and closes a
// dialog that the previous test left open.
beforeEach(() => {
  Object.assign(world, {
    sent: [],
    paid: [],
    toasts: [],
    reply: { code: 200, data: { orderInfo: 'order-1' } },
    failure: undefined,
  })
  modal.answer('confirm')
})

test('`$doPay` pays the payment order that the backend has made; with `tradeType` "NATIVE", it only returns this order', async () => {
  expect(await $doPay(request)).toBe('paid')
  expect(world.sent).toEqual([{ ...request, platform: 'app-plus' }])
  expect(world.paid).toEqual([{ provider: 'wxpay', orderInfo: 'order-1' }])
  expect(await $doPay({ ...request, tradeType: 'NATIVE' })).toEqual({ orderInfo: 'order-1' })
  // Still the one payment from the first call: "NATIVE" did not reach `payOrder`.
  expect(world.paid).toHaveLength(1)
})

// In the second row both fields are invalid, and the amount is reported first. 19.99 fails because
// `totalFee` must be a whole number.
test.each([
  [{ totalFee: 0 }, 'totalFee不能为空'],
  [{ totalFee: '0', provider: '' }, 'totalFee不能为空'],
  [{ totalFee: 19.99 }, 'totalFee不能为空'],
  [{ totalFee: NaN }, 'totalFee不能为空'],
  [{ provider: '' }, 'provider不能为空'],
])('a payment request without a valid amount or without a provider is not sent: %o', async (fields, notice) => {
  await expect($doPay({ ...request, ...fields } as PayRequest)).rejects.toBe(notice)
  expect(world).toMatchObject({ toasts: [notice], sent: [], paid: [] })
})

test.each([[undefined], [{ code: 200, data: null }]])(
  'no provider opens if the backend has made no payment order: %o',
  async reply => {
    world.reply = reply
    await expect($doPay(request)).rejects.toBe('获取预支付定单失败')
    expect(world.paid).toEqual([])
  },
)

// A code has a meaning only together with its provider: "-2" is a cancelled payment for wxpay, but
// an unknown code for alipay, which shows the error's own message. The last column is false where
// the outcome stays open, as after a network error.
test.each([
  ['wxpay', '-2', '支付失败,用户取消支付!', true],
  ['wxpay', '-3', '支付失败,发送失败!', false],
  ['alipay', '62001', '支付失败,用户取消支付!', true],
  ['alipay', '4000', '订单支付失败!', true],
  ['alipay', '5000', '支付失败,重复请求!', false],
  ['alipay', '6002', '支付失败,网络连接出错!', false],
  ['alipay', '6004', '支付结果未知!', false],
  ['alipay', 'UNIMPLEMENTED', '当前设备不支持该支付方式', true],
  ['alipay', '-2', '支付失败,原因为: Network unavailable', false],
  ['wxpay', '', '支付失败,原因为: Network unavailable', false],
] as const)('a failed payment rejects and says why: %s %s', async (provider, code, text, isUnpaid) => {
  const failure = new PaymentError(provider, code, 'Network unavailable')
  world.failure = failure
  // `noErrorTips` comes first, while no dialog is open yet. The second call opens one and rejects
  // without waiting for a tap on it.
  await expect($doPay({ ...request, noErrorTips: true })).rejects.toBe(failure)
  expect(modal.state.isOpen).toBe(false)
  await expect($doPay(request)).rejects.toBe(failure)
  expect(modal.state).toMatchObject({ isOpen: true, look: { content: text, showCancel: false } })
  expect(isCertainlyUnpaid(failure)).toBe(isUnpaid)
})
