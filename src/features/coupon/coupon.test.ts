/*
 * Tests the wording of a coupon card and what a tap on its button leads to: a coupon received, a
 * refusal in a dialog, or the page to buy it. Receiving, opening pages and toasts are mocks shared
 * by the tests, so a test clears `toast` before it asserts that none was shown.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { MallCoupon } from '@/api/shopCoupon'
import { modal } from '@/common/modal'
import { inPage } from '../../../test/inPage'
import CouponCard from './CouponCard.vue'
import { useTakeCoupon } from './useTakeCoupon'

/**
 * `vi.mock` is hoisted above the imports, so its factories can only use mocks that `vi.hoisted`
 * creates just as early.
 */
const { receive, openPage, toast } = vi.hoisted(() => ({ receive: vi.fn(), openPage: vi.fn(), toast: vi.fn() }))
vi.mock('@/api/shopCouponMember', () => ({ receive }))
vi.mock('@/platform', async original => ({ ...(await original<object>()), openPage, toast }))
const platform = await vi.importActual<typeof import('@/platform')>('@/platform')

/**
 * Without a `getType` this coupon is not for sale, so `take` requests it directly although its
 * `price` is 10.
 */
const cash: MallCoupon = {
  ...{ id: '1', couponName: '礼', couponType: 1, price: 10, couponDiscount: 8 },
  ...{ startTime: '2026-11-01 00:00:00', endTime: '2026-11-30 23:59:59' },
}

async function takingInPage() {
  let taking!: ReturnType<typeof useTakeCoupon>
  // The platform's real function works while the page is set up. The reset below drops it together
  // with the calls recorded so far, so that the tests count only what a tap causes.
  openPage.mockImplementation(platform.openPage)
  await inPage(() => {
    taking = useTakeCoupon('失败')
  })
  openPage.mockReset()
  return taking
}

// Type 3 is a discount, so the last row shows 8折 from `couponDiscount` and not the price 10. The
// unknown type 9 shows no label.
test.each([
  ['strip', cash, '礼现金券2026-11-01~2026-11-3010元领暂无备注'],
  ['strip', { id: '1', couponName: null, couponType: 9, isReceived: '2' }, '已领取暂无备注'],
  ['goods', { ...cash, consumeThreshold: 99 }, '礼￥10满99元可用领'],
  ['goods', { ...cash, couponType: 3, consumeThreshold: '0' }, '礼8折无消费门槛领'],
] as const)('a coupon card with the look "%s" shows the terms of its coupon', (look, coupon, text) => {
  const card = mount(CouponCard, { props: { coupon, look, stamps: true }, slots: { action: '领' } })
  expect(card.text().replace(/\s/g, '')).toBe(text)
})

test('a double tap gets a free coupon only once; a coupon with a price opens the page to buy it', async () => {
  const taking = await takingInPage()
  await taking.take({ ...cash, getType: 2, getMoney: '0.01' })
  const free = { ...cash, getType: 2, getMoney: '0.00' }
  receive.mockResolvedValueOnce({ data: free })
  // Both taps come before the first answer, and the second must not reach `receive`.
  await Promise.all([taking.take(free), taking.take(free)])
  receive.mockRejectedValueOnce({ code: 300, msg: '已领完' })
  const refused = taking.take(cash)
  // `take` stays pending until the dialog is answered. Awaiting `refused` before the confirmation
  // would hang the test.
  await flushPromises()
  expect([modal.state.look.title, modal.state.look.content]).toEqual(['失败', '已领完'])
  modal.answer('confirm')
  await refused
  // The page opened once, for the coupon at 0.01. `receive` ran once for the double tap and once
  // for the refused coupon.
  expect([openPage, receive].map(({ mock }) => mock.calls.length)).toEqual([1, 2])
  expect(taking.state.isBusy).toBe(false)
})

test.each([
  ['a text', '该优惠券已售完', '该优惠券已售完'],
  ['nothing', null, '领取失败，请稍后重试'],
])('an answer that holds %s in place of the coupon shows no success notice', async (_answer, data, told) => {
  toast.mockClear()
  receive.mockResolvedValueOnce({ data })
  const refused = (await takingInPage()).take(cash)
  await flushPromises()
  expect(modal.state.look.content).toBe(told)
  modal.answer('confirm')
  await refused
  expect(toast).not.toHaveBeenCalled()
})

test('a coupon that has got a price since the list was loaded shows no success notice, but opens the page to pay for it', async () => {
  toast.mockClear()
  // The answer is the user's own copy with id 19, but the page must get the mall coupon with id 1;
  // only `getType` and `getMoney` are taken over from the answer.
  receive.mockResolvedValueOnce({ data: { ...cash, id: '19', getType: 2, getMoney: '1.90' } })
  await (await takingInPage()).take(cash)
  expect(toast).not.toHaveBeenCalled()
  expect(openPage).toHaveBeenCalledWith('/pages/special-mall/discount/detail', {
    send: { channe_special_mall_discount: { ...cash, getType: 2, getMoney: '1.90' } },
  })
})
