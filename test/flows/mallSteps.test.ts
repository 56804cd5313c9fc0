/*
 * Follows a review, a refund request and a return shipment in the mall, with the order lists
 * failing just after each of them. The app therefore cannot learn the new state from a fresh list,
 * and has to withdraw the finished action from the lists it already shows.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp } from './app'
import { tapInCard } from './steps'

useApp()

test('what the user has reviewed, claimed or sent back is not offered again, even if no list loads any more', async () => {
  const phone = await phoneOf(people.lin)
  // A call without `code` lifts the fault, so that the next pages can load.
  const fail = (operation: string, code?: number) => office('fault', { operation, code })
  await phone.open('/pages/special-mall/order/records?index=4')
  await phone.open('/pages/special-mall/evaluation/records')
  await tapInCard(phone, '桌面绿植', '评价')
  // These faults come after the lists have loaded but before the review is sent, so only the later
  // reloads fail.
  await fail('/shopOrder/findOrderItemList', 300)
  await fail('/shopOrder/findList', 300)
  await phone.tap('发布评价')
  await phone.isAt('/pages/special-mall/evaluation/records')
  await expect.poll(() => phone.cards('桌面绿植').count()).toBe(0)
  await phone.back()
  await expect.poll(() => phone.card('桌面绿植').getByRole('button').allInnerTexts()).toEqual(['删除订单'])

  await fail('/shopOrder/findList')
  await phone.open('/pages/special-mall/order/records?index=2')
  await phone.open('/pages/special-mall/after-sales/records')
  await tapInCard(phone, '屋顶农场番茄', '申请售后')
  await phone.tapAll('退款', '确认', '下一步')
  await phone.type('请您详细填写申请说明', '点错了数量')
  await fail('/shopOrder/findList', 300)
  await phone.tap('提交申请')
  await phone.isAt('/pages/special-mall/after-sales/apply-success')
  // Going back passes the two lists in this order, the reverse of how they were opened. Neither
  // may offer 申请售后 for the tomatoes any more.
  for (const list of ['after-sales', 'order']) {
    await phone.back()
    await phone.isAt(`/pages/special-mall/${list}/records`)
    await phone.card('屋顶农场番茄').waitFor()
    expect(await phone.card('屋顶农场番茄').getByText('申请售后').count()).toBe(0)
  }

  await phone.open('/pages/special-mall/after-sales/records')
  await phone.tap('申请中')
  await tapInCard(phone, '通过申请', '提交物流')
  await phone.type('请输入快递单号', 'YG0012345678')
  await phone.type('请填写物流公司', '云谷速递')
  await phone.tapAll('发货时间', '确认')
  await fail('/shopAfterSale/findApplyingList', 300)
  await phone.tap('提交')
  await phone.isAt('/pages/special-mall/after-sales/records')
  await expect.poll(() => phone.cards('买家退货，待卖家收货').count()).toBe(2)
  await phone.lacks('提交物流')
})
