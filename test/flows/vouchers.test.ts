/*
 * Plays through buying, paying, refunding and using vouchers, with an emphasis on payments that
 * fail or stay in doubt. The tests drive the app through a phone and the backend through office,
 * which resets data, flips switches and carries out steps that don't belong to the user. Several
 * tests share the paymentNotice switch: payInDoubt sets it to late, and each test that calls it
 * ends by setting it to prompt. Expected prices follow from ￥8.20 per voucher.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { agreeTo, chooseVoucher, refuseOnce } from './steps'

useApp()

/**
 * Only visible cards count, so a card that is in the page but hidden doesn't distort the numbers.
 */
const cards = (phone: Phone, name: string) =>
  phone.top.locator('.coupon-card', { hasText: name }).filter({ visible: true })

async function openMyCards(phone: Phone) {
  await phone.tap('我的')
  await phone.tap('我的卡券')
  await phone.isAt('/pages/special-around/coupon/index')
}

test('unpaid vouchers can be paid for later; the user can request a refund for paid vouchers', async () => {
  const phone = await phoneOf(people.chen)
  await chooseVoucher(phone)
  await phone.sees('总计：￥8.20')
  await phone.top.getByRole('spinbutton').fill('9')
  // Nine are more than the stock. After the notice the total is ￥24.60, which is 3 × 8.20, so the
  // quantity has dropped to three.
  await agreeTo(phone, '余量不足')
  await phone.sees('总计：￥24.60')
  await phone.tap('提交订单')
  await phone.tap('确认')
  await phone.tap('支付失败')
  await phone.tap('继续支付')
  await phone.tap('取消')
  // Once an order was made, its quantity cannot be changed.
  expect(await phone.top.getByRole('spinbutton').count()).toBe(0)
  await phone.sees('总计：￥24.60')
  await phone.tap('提交订单')
  await phone.tap('确认')
  await phone.tap('取消支付')
  await phone.tap('稍后支付')
  await phone.isAt('/pages/special-around/provider/detail')
  await phone.backBy(2)

  await openMyCards(phone)
  await phone.tap('周边')
  await phone.tap('待支付')
  // Three vouchers were ordered, so three cards must appear. The count is polled because the list
  // may still be loading after the tap.
  await expect.poll(() => cards(phone, '早餐折扣券').count()).toBe(3)
  await phone.tap('继续支付')
  await phone.sees('总计：￥24.60')
  await expect.poll(() => phone.top.getByRole('spinbutton').count()).toBe(0)
  await phone.tap('提交订单')
  await phone.tap('确认')
  await phone.tap('结果未知')
  await phone.isAt('/pages/special-around/coupon/index')
  // The order was the only unpaid one, so the list of unpaid vouchers is now empty.
  await phone.sees('暂无相关数据')

  await phone.tap('最近获得')
  await phone.tap('去使用')
  await phone.isAt('/pages/special-around/coupon/verification')
  // The refusal must be set up before the taps that send the request. After the error the page
  // still shows the write-off code, and the refund can be requested again.
  await refuseOnce('/aroundVoucherUser/applyRefund', '请稍后再试', 50003)
  await phone.tap('申请退款')
  await phone.tap('确定')
  await phone.sees('请稍后再试')
  await phone.sees('扫码核销')
  await phone.tap('申请退款')
  // This time the refund succeeds and only loading the voucher again fails. The page must report
  // success and the new state all the same.
  await refuseOnce('/aroundVoucherUser/findById', '加载失败', 50003)
  await phone.tap('确定')
  await phone.sees('申请成功')
  await phone.sees('已申请')
  await phone.lacks(/扫码核销|申请退款/)

  await office('step', { group: '周边卡券', step: '同意退款' })
  await office('step', { group: '周边卡券', step: '扫码核销' })
  await phone.back()
  // Of the three vouchers, one was refunded and one written off, which leaves one.
  await expect.poll(() => cards(phone, '早餐折扣券').count()).toBe(1)
})

/** Orders vouchers, ends the payment with an unknown result, and reloads the order form. */
async function payInDoubt(count = 1) {
  await office('fresh')
  const phone = await phoneOf(people.chen)
  // Has to be set before the payment, so that the result is still unknown when the form is
  // reloaded. It stays set when this function returns.
  await office('switch', { name: 'paymentNotice', value: 'late' })
  await chooseVoucher(phone)
  await phone.top.getByRole('spinbutton').fill(`${count}`)
  await phone.tapAll('提交订单', '确认', '结果未知')
  await phone.sees('正在确认支付结果')
  await phone.reload()
  return phone
}

test('after a payment with an unknown result, the app warns users who order the same voucher again', async () => {
  const phone = await payInDoubt()
  await phone.top.getByRole('spinbutton').waitFor()
  await phone.tapAll('提交订单', '确认')
  await phone.sees('支付过 ￥8.20，结果尚未确认，可在「我的卡券」的「周边」中查看')
  await phone.tap('暂不购买')

  // Close the order that is in doubt. Its vouchers then vanish from the user's list, which must mention the payment
  // instead.
  await office('step', { group: '支付通知', step: '超时关闭订单' })
  await phone.open('/pages/special-around/coupon/index?tab=1')
  await phone.sees('支付过 ￥8.20，结果尚未确认，如已扣款请联系园区退款')
  await phone.back()
  await phone.tapAll('提交订单', '确认', '继续购买', '确认支付')
  await office('switch', { name: 'paymentNotice', value: 'prompt' })
})

test('if the backend has closed an unpaid order, the app says so, and the user can order again', async () => {
  await office('fresh')
  const phone = await phoneOf(people.chen)
  // Makes the first load of the voucher fail, so that the page offers to load again.
  await refuseOnce('/aroundVoucher/findById')
  await chooseVoucher(phone)
  // "重新加载" loads both the voucher and the shop again. Refuse the request for the shop: the user must still be able to
  // order, since the page has loaded the shop before.
  await refuseOnce('/aroundProvider/findProviderByCode')
  await phone.tap('重新加载')
  // Answers every matching request until the next call. Playwright tries the newest route first,
  // so the later answer takes precedence over the earlier one.
  const answer = (status: number, json: object) =>
    phone.page.route('**/aroundVoucherUser/getVoucherUserListByOrderId*', route => route.fulfill({ status, json }))
  // While this request fails, the app can't learn the state of the order, and the user can still
  // choose to go on paying.
  await answer(500, { status: 500 })
  await phone.tapAll('提交订单', '确认', '取消支付', '继续支付')
  // A successful reply without vouchers is what tells the app that the order is closed.
  await answer(200, { code: 200, msg: '', data: [] })
  await phone.tap('确认')
  await agreeTo(phone, '订单已关闭，请重新下单')
  // The quantity field is back, so the form is ready for a new order.
  await phone.top.getByRole('spinbutton').waitFor()
  // Empties the existing array instead of replacing it, so whoever holds a reference to it sees
  // the change too.
  phone.problems.length = 0
})

test('a user whose payment for the last vouchers is in doubt goes on with that order after a reload', async () => {
  const phone = await payInDoubt(3)
  await phone.sees('总计：￥24.60')
  // No quantity field means the form shows the existing order. After payInDoubt() with one
  // voucher, the field does come back, as the first test that uses it expects.
  expect(await phone.top.getByRole('spinbutton').count()).toBe(0)
  await office('switch', { name: 'paymentNotice', value: 'prompt' })
})

test('a user who opens a voucher again is told if a payment with an unknown result has succeeded after all', async () => {
  const phone = await payInDoubt()
  // The notice arrives only now, after the form was reloaded once, so a second reload is needed to
  // see the result.
  await office('step', { group: '支付通知', step: '送达' })
  await phone.reload()
  await phone.sees('已支付 ￥8.20')
  await office('switch', { name: 'paymentNotice', value: 'prompt' })
})

test('a user whose unpaid order uses up the limit per person is told where to pay for that order', async () => {
  await office('fresh')
  const phone = await phoneOf(people.chen)
  await phone.tapAll('周边服务', '巷口面馆')
  await phone.top.locator('.detail-voucher', { hasText: '双人套餐券' }).getByRole('button').click()
  // Two is the limit per person for this voucher, so this single unpaid order uses it up and the
  // next attempt must fail.
  await phone.top.getByRole('spinbutton').fill('2')
  await phone.tapAll('提交订单', '确认')
  await phone.sees('取消支付')
  await phone.reload()
  // The app first warns about the earlier order; the limit is reported only after the user insists
  // on buying.
  await phone.tapAll('提交订单', '确认', '继续购买')
  await phone.sees('每人限购2张，您已下单2张')
  await phone.sees('如已下单，可在「我的卡券」的「周边」中查看或继续支付')
})

test('a valid exchange code gives the user a mall coupon; a wrong code is refused', async () => {
  const phone = await phoneOf(people.chen)
  await openMyCards(phone)
  await phone.tap('绑定券')
  await phone.type('请输入兑换码', 'WRONG')
  await phone.tap('兑换')
  await phone.sees('兑换码无效')
  // The wrong code must leave the form open, as the valid one is typed into the same field.
  await phone.type('请输入兑换码', 'YUNGU20')
  await phone.tap('兑换')
  await cards(phone, '开园纪念券').waitFor()
})
