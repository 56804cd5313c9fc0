/*
 * Checks which coupons an order form ends up with and what total they leave while the coupon
 * replies change, fail or come late. `formOf` loads a form with two lines worth 25.50 before
 * coupons, and its `saved` condenses the order into one string, such as "20.50 whole three". The
 * mock of `findAppoint4App` supplies the lines and that of `findCommon4App` the order coupons, so
 * a test changes the latter's reply before the load or reload that is to meet it.
 */
import { enableAutoUnmount, flushPromises } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { findAppoint4App, findCommon4App, type MallCoupon } from '@/api/shopCoupon'
import * as ui from '@/platform/toast'
import { inPage } from '../../../../../test/inPage'
import { useOrderForm } from './useOrderForm'

enableAutoUnmount(afterEach)

vi.mock('@/api/shopCoupon')

const coupon = (id: string, reducePrice: string): MallCoupon => ({ id, couponName: id, couponType: 1, reducePrice })
const [three, one, whole] = [coupon('three', '3.00'), coupon('one', '1.00'), coupon('whole', '2.00')]
const reply = <Data>(data: Data) => ({ code: 200, msg: '', data })
/**
 * The price is for one piece: 2 of "a" at 10.00 and 1 of "b" at 5.50 make 25.50.
 */
const line = (skuSn: string, price: string, buyCount: number, availCoupons: MallCoupon[] | null) => ({
  skuSn,
  price,
  buyCount,
  availCoupons,
  goodsId: '1',
  goodsName: null,
  simpleSpecs: null,
  mediaList: null,
})

/**
 * The goods reply holds these same two lines whatever `load` is given. `saved` flushes promises
 * first, because `load` does not wait for the order coupons, which are looked up once the lines
 * have changed. Its string names the order coupon before the line coupons, as `order` lists them.
 */
async function formOf(first: MallCoupon[], second: MallCoupon[] | null) {
  const orderItems = [line('a', '10.00', 2, first), line('b', '5.50', 1, second)]
  vi.mocked(findAppoint4App).mockResolvedValue(reply({ orderItems }))
  let form!: ReturnType<typeof useOrderForm>
  await inPage(() => void (form = useOrderForm()))
  await form.load(orderItems)
  const saved = async () => {
    await flushPromises()
    return [form.order().totalPrice, ...form.order().counpons.map(({ id }) => id)].join(' ')
  }
  return { form, saved }
}

// Puts the real `toast` back, so that the calls counted in one test do not reach the next.
afterEach(() => vi.restoreAllMocks())
// Some tests replace this reply with a lasting one, so it is set again before each test.
beforeEach(() => void vi.mocked(findCommon4App).mockResolvedValue(reply({ availCoupons: [whole] })))

test('the coupons of the lines and of the order are taken off the total', async () => {
  // 25.50 - 2.00 - 3.00 = 20.50; the line whose coupon list is null takes nothing off.
  const { saved } = await formOf([three], null)
  expect(await saved()).toBe('20.50 whole three')
})

test('a coupon of another line is refused with a notice, and a new choice for one line does not change the coupon of another line', async () => {
  const { form, saved } = await formOf([three, one], [three, one])
  expect(await saved()).toBe('19.50 whole three one')
  const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
  // The line already has this coupon. Only the other lines are searched for it, so there is no
  // conflict and no notice.
  form.chooseLineCoupon(1, one)
  expect([await saved(), toast.mock.calls.length]).toEqual(['19.50 whole three one', 0])
  form.chooseLineCoupon(1, three)
  expect([await saved(), toast.mock.calls.length]).toEqual(['19.50 whole three one', 1])
  // Leaves the first line without a coupon: 25.50 - 2.00 - 1.00 = 22.50. The load that follows
  // must keep this choice and not give the line `three` again.
  form.chooseLineCoupon(0)
  expect(await saved()).toBe('22.50 whole one')
  await form.load([])
  expect(await saved()).toBe('22.50 whole one')
})

test('the user’s choice of another order coupon, or of none, stays while the coupons reload', async () => {
  const other = coupon('other', '1.00')
  vi.mocked(findCommon4App).mockResolvedValue(reply({ availCoupons: [whole, other] }))
  const { form, saved } = await formOf([three], null)
  expect(await saved()).toBe('20.50 whole three')
  for (const [chosen, total] of [
    [undefined, '22.50 three'],
    [other, '21.50 other three'],
  ] as const) {
    // Choosing none is stored as null, which differs from undefined, "no choice yet". Otherwise
    // the reload would propose `whole` again and the total would fall back to 20.50.
    form.chooseOrderCoupon(chosen)
    await form.offer.reload()
    expect(await saved()).toBe(total)
  }
})

test('if the coupon that the user has chosen, or has sent an order with, can no longer be used, no other one replaces it', async () => {
  const other = coupon('other', '1.00')
  vi.mocked(findCommon4App).mockResolvedValue(reply({ availCoupons: [whole, other] }))
  const { form, saved } = await formOf([three], null)
  const reload = async (...availCoupons: MallCoupon[]) => {
    vi.mocked(findCommon4App).mockResolvedValue(reply({ availCoupons }))
    await form.offer.reload()
    return saved()
  }
  await saved()
  form.chooseOrderCoupon(other)
  expect(await reload(whole)).toBe('22.50 three')
  // Drops the choice of `other`, so the next reload proposes the first coupon in the reply,
  // `whole`.
  form.proposeCoupon()
  expect(await reload(whole, other)).toBe('20.50 whole three')
  // Turns the proposed `whole` into a choice. The reload without it then leaves the order with no
  // coupon, although `other` is on offer.
  await form.isTotalSure()
  expect(await reload(other)).toBe('22.50 three')
})

test('an order coupon that no longer applies is removed, and an older answer that comes late does not bring it back', async () => {
  const { form, saved } = await formOf([three, one], null)
  let answerLate = () => {}
  vi.mocked(findCommon4App)
    .mockReturnValueOnce(new Promise(resolve => (answerLate = () => resolve(reply({ availCoupons: [whole] })))))
    .mockResolvedValueOnce(reply({}))
  form.chooseLineCoupon(0, one)
  // Lets the first lookup start before the lines change again, so that each change uses up one of
  // the two prepared replies.
  await saved()
  form.chooseLineCoupon(0, three)
  expect(await saved()).toBe('22.50 three')
  answerLate()
  expect(await saved()).toBe('22.50 three')
})

test('if the coupons fail to reload, the order keeps its coupon, but cannot be sent until the coupons have loaded', async () => {
  const toast = vi.spyOn(ui, 'toast').mockImplementation(() => {})
  const { form, saved } = await formOf([three, one], null)
  // The first rejection meets the reload after the new line coupon, the second the retry inside
  // `isTotalSure`.
  vi.mocked(findCommon4App).mockRejectedValueOnce({ code: 300 }).mockRejectedValueOnce({ code: 300 })
  form.chooseLineCoupon(0, one)
  expect(await saved()).toBe('22.50 whole one')
  expect(await form.isTotalSure()).toBe(false)

  vi.mocked(findCommon4App).mockResolvedValueOnce(reply({ availCoupons: [coupon('whole', '1.50')] }))
  // The retry succeeds, but `whole` now takes off 1.50: 25.50 - 1.50 - 1.00 = 23.00 instead of
  // 22.50. The changed total makes the answer false once more; the next call finds nothing in
  // doubt and returns true.
  expect([await form.isTotalSure(), await saved()]).toEqual([false, '23.00 whole one'])
  expect([await form.isTotalSure(), toast.mock.calls.length]).toEqual([true, 2])
})
