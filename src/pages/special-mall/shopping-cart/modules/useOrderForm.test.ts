import { beforeEach, expect, test, vi } from 'vitest'
import { findAppoint4App, findCommon4App, type MallCoupon } from '@/api/shopCoupon'
import { useOrderForm } from './useOrderForm'

vi.mock('@/api/shopCoupon')

const coupon = (id: string, reducePrice: string): MallCoupon => ({ id, couponName: id, couponType: 1, reducePrice })
const [three, one, whole] = [coupon('three', '3.00'), coupon('one', '1.00'), coupon('whole', '2.00')]
const reply = <Data>(data: Data) => ({ code: 200, msg: '', data })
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

async function formOf(first: MallCoupon[], second: MallCoupon[] | null) {
  const orderItems = [line('a', '10.00', 2, first), line('b', '5.50', 1, second)]
  vi.mocked(findAppoint4App).mockResolvedValue(reply({ orderItems }))
  const form = useOrderForm()
  await form.load(orderItems)
  const saved = () => [form.order().totalPrice, ...form.order().counpons.map(({ id }) => id)].join(' ')
  return { form, saved }
}

beforeEach(() => void vi.mocked(findCommon4App).mockResolvedValue(reply({ availCoupons: [whole] })))

test('the coupons of the lines and of the order are taken off', async () => {
  const { saved } = await formOf([three], null)
  expect(saved()).toBe('20.50 whole three')
})

test('lines that share their coupons never use one twice, nor lose that of the other', async () => {
  const { form, saved } = await formOf([three, one], [three, one])
  expect(saved()).toBe('19.50 whole three one')
  await form.chooseLineCoupon(1, three)
  expect(saved()).toBe('19.50 whole three one')
  await form.chooseLineCoupon(0)
  expect(saved()).toBe('22.50 whole one')
  await form.load([])
  expect(saved()).toBe('22.50 whole one')
})

test('an order coupon that no longer applies goes, whatever an older look-up says', async () => {
  const { form, saved } = await formOf([three, one], null)
  let answerLate = () => {}
  vi.mocked(findCommon4App)
    .mockReturnValueOnce(new Promise(resolve => (answerLate = () => resolve(reply({ availCoupons: [whole] })))))
    .mockResolvedValueOnce(reply({}))
  const older = form.chooseLineCoupon(0, one)
  await form.chooseLineCoupon(0, three)
  answerLate()
  await older
  expect(saved()).toBe('22.50 three')
})
