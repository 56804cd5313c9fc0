import { test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { office, people, phoneOf, useApp } from './app'
import { agreeTo } from './steps'

useApp()

test('if an order is refused because its coupon has expired, the form does not take another one by itself', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tapAll('商城', '手冲咖啡豆 埃塞俄比亚', '立即购买')
  await phone.top.getByRole('radio', { name: '500 g' }).click()
  await phone.top.locator('.sku-sheet').getByRole('button', { name: '立即购买' }).click()
  await phone.tap('-￥10.00')
  await phone.type('请输入兑换码', 'YUNGU20')
  await phone.tapAll('兑换', '确认')
  await phone.sees('-￥20.00')
  await office('step', { group: '商城优惠券', step: '结束', id: idOf('shopCoupon/开园纪念券') })
  await phone.tap('提交订单')
  await agreeTo(phone, '优惠券已使用或已过期')
  await phone.sees('有可用优惠券')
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
