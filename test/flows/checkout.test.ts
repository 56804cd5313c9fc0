/*
 * Orders goods in the mall and checks what the user sees when an order or its payment does not end
 * normally. The tests share the path from the goods through the variant sheet to the order form,
 * and then disturb it by ending a coupon, leaving a payment unknown or holding back an answer.
 */
import { test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { agreeTo, holdAnswer } from './steps'

useApp()

/** Chooses a variant in the sheet that the button 立即购买 has opened, and goes on to the order form. */
async function orderVariant(phone: Phone, name: string) {
  await phone.top.getByRole('radio', { name }).click()
  // The page behind the sheet has a button with the same label, so the search is limited to the
  // sheet.
  await phone.top.locator('.sku-sheet').getByRole('button', { name: '立即购买' }).click()
}

test('if an order is refused because its coupon has expired, the form does not take another one by itself', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tapAll('商城', '手冲咖啡豆 埃塞俄比亚', '立即购买')
  await orderVariant(phone, '500 g')
  await phone.tap('-￥10.00')
  await phone.type('请输入兑换码', 'YUNGU20')
  await phone.tapAll('兑换', '确认')
  await phone.sees('-￥20.00')
  // The coupon ends after the form has taken it, so only submitting can reveal that.
  await office('step', { group: '商城优惠券', step: '结束', id: idOf('shopCoupon/开园纪念券') })
  await phone.tap('提交订单')
  await agreeTo(phone, '优惠券已使用或已过期')
  await phone.sees('有可用优惠券')
  // This is the sum without a coupon. Falling back to the one worth ￥10.00 would show ￥108.00.
  await phone.sees('￥118.00')
})

test('a user who goes back from the cashier after a payment with an unknown result comes to the orders without a question', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tapAll('商城', '屋顶农场番茄', '立即购买')
  await phone.top.locator('.sku-sheet').getByRole('button', { name: '立即购买' }).click()
  await phone.tapAll('提交订单', '支付宝', '未知未扣')
  await agreeTo(phone, /支付结果未知/)
  await phone.back()
  await phone.isAt('/pages/special-mall/order/records')
})

test('a user who has bought 250 g of some goods is still told that their earlier order of 500 g was refused', async () => {
  const phone = await phoneOf(people.lin)
  const answer = await holdAnswer(phone, '/shopOrder/saveOrder')
  await phone.tapAll('商城', '手冲咖啡豆 埃塞俄比亚', '立即购买')
  await phone.hurries()
  await orderVariant(phone, '500 g')
  await phone.tap('提交订单')
  // Leaving the form earlier could mean that the first order was not yet under way.
  await answer.given
  await phone.back()
  await phone.rests()
  await orderVariant(phone, '250 g')
  await phone.tapAll('提交订单', '继续下单', '支付宝', '确认支付')
  await phone.sees('您的订单已提交成功')
  // The refusal arrives when the second order is already paid, and must still be shown.
  answer.release({ code: 300, msg: '库存不足', data: null })
  await phone.sees('库存不足')
})
