/*
 * Covers requests that the park may have carried out although their answer is lost or late.
 * `loseAnswer` makes an answer fail to arrive, while `holdAnswer` and `hold` keep one back until
 * the test releases it. The tests then check that the app asks before it repeats an order or
 * application, and that its lists load again and show what really happened. `sentTo` collects the
 * matching requests, so that a test can tell a question from a second submission.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, sentTo, useApp, type Phone } from './app'
import {
  agreeTo,
  atService,
  chooseVoucher,
  hold,
  holdAnswer,
  loseAnswer,
  pickInSheet,
  tapAndAgree,
  unfoldPasteBox,
} from './steps'

useApp()

/**
 * The browser reports a request without an answer as ERR_FAILED. Any other problem still fails the
 * test, and the list is emptied for the next check.
 */
const onlyLostAnswers = (phone: Phone) =>
  expect(phone.problems.splice(0).filter(text => !text.includes('ERR_FAILED'))).toEqual([])

test('after a lost answer the user reads which list shows the application, and sends it again only after a question', async () => {
  const phone = await atService(people.chen, '物品借用', '/pages/enterprise/goods-borrow/index')
  await pickInSheet(phone, '预计领取时间', '确认')
  // Has to start before the first tap. The list then grows with each request: one after the user
  // declines with 暂不提交, two after 再次提交.
  const applications = sentTo(phone, '/borrowItemRecord/save')
  // Only one answer is lost: the second application gets through to 支付宝 without anything being
  // undone.
  await loseAnswer(phone, '/borrowItemRecord/save')
  await phone.tap('提交')
  await agreeTo(phone, '提交可能已成功，请先在「申请记录」中查看')
  await phone.tap('提交')
  await phone.tap('暂不提交')
  expect(applications).toHaveLength(1)
  await phone.tapAll('提交', '再次提交')
  await phone.sees('支付宝')
  expect(applications).toHaveLength(2)

  await phone.backBy(2)
  await phone.open('/pages/enterprise/goods-borrow/records')
  // Two cards prove that the application with the lost answer was saved too, which is why the app
  // must not simply send it again.
  await expect.poll(() => phone.cards().count()).toBe(2)
  // After the lost answer to 取消, the list loads again, and so shows that the application was cancelled all the same.
  await loseAnswer(phone, '/borrowItemRecord/cancel')
  await tapAndAgree(phone, '取消', '您确认要取消借用')
  await agreeTo(phone, '操作可能已成功')
  await phone.sees('已取消')
  onlyLostAnswers(phone)
})

test('a voucher whose order got no answer is ordered again only after a question', async () => {
  const phone = await phoneOf(people.chen)
  await chooseVoucher(phone)
  const orders = sentTo(phone, '/aroundVoucherUser/createVoucherOrder')
  await loseAnswer(phone, '/aroundVoucherUser/createVoucherOrder')
  await phone.tapAll('提交订单', '确认')
  await agreeTo(phone, '下单可能已成功，请先在「我的卡券」的「周边」中查看「待支付」')
  await phone.tapAll('提交订单', '确认', '暂不下单')
  expect(orders).toHaveLength(1)
  // 取消支付 is part of the chain because the repeated order goes through and opens the payment.
  await phone.tapAll('提交订单', '确认', '再次下单', '取消支付')
  expect(orders).toHaveLength(2)
  onlyLostAnswers(phone)
  await office('fresh')
})

test('after the lost answer to a submitted request for supplies, going back does not ask whether to leave without submitting', async () => {
  const phone = await atService(people.lin, '物资申请', '/pages/enterprise/goods-apply/records')
  await phone.tapAll('更换部门键盘', '编辑申请')
  await loseAnswer(phone, '/requestOrder/resubmit')
  await phone.tap('提交审核')
  await agreeTo(phone, '提交可能已成功，请先在「物资申请记录」中查看')
  await phone.back()
  // A question about leaving would have kept the user on the form; arriving at the detail page
  // shows that there was none.
  await phone.isAt('/pages/enterprise/goods-apply/detail')
  onlyLostAnswers(phone)
})

test('after a lost answer, the list of addresses shows an address that was saved, and no longer shows one that was deleted', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tapAll('我的', '收货地址', '添加新收货人')
  await unfoldPasteBox(phone)
  await phone.type('粘贴地址信息', '浙江杭州西湖区文三路 90 号 13912345678')
  await phone.tap('提交')
  // The pasted line holds an address and a phone number but no name, so the name is typed
  // separately.
  await phone.type('请输入收货人', '陈妈妈')
  await loseAnswer(phone, '/shopAddress/save')
  await phone.tap('保存')
  await agreeTo(phone, '提交可能已成功，请先返回列表查看')
  await phone.back()
  await phone.sees('文三路 90 号')
  // After the lost answer to 删除, the list loads again, and so no longer shows the deleted address.
  await loseAnswer(phone, '/shopAddress/deleteById*')
  await phone.card('陈妈妈').getByText('删除').click()
  await phone.tap('确认')
  await agreeTo(phone, '操作可能已成功')
  await phone.lacks('陈妈妈')
  onlyLostAnswers(phone)
})

test('a 兑换码 brings its coupon into the list even if the answer was lost; another 兑换码 is then sent without a question', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tapAll('我的', '我的卡券', '绑定券')
  await phone.type('请输入兑换码', 'YUNGU20')
  await loseAnswer(phone, '/shopCouponMember/exchange*')
  await phone.tap('兑换')
  await agreeTo(phone, '操作可能已成功')
  await phone.top.locator('.coupon-card', { hasText: '开园纪念券' }).waitFor()
  // A different code is no repetition of the lost request. The next thing to appear must be the
  // result 兑换码无效, not a question.
  await phone.type('请输入兑换码', 'WRONG')
  await phone.tap('兑换')
  await phone.sees('兑换码无效')
  onlyLostAnswers(phone)
})

test('goods whose order got no answer are ordered again only after a question; once the cart has loaded again, it no longer lists them', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('商城')
  await phone.top.getByRole('button', { name: '购物车', exact: true }).click()
  await phone.card('云谷帆布袋').getByRole('checkbox').click()
  await phone.tap('去结算')
  await phone.sees('默认')
  const orders = sentTo(phone, '/shopOrder/saveOrder')
  await loseAnswer(phone, '/shopOrder/saveOrder')
  // Keeps the cart from loading again after the lost answer. It therefore still lists the ordered
  // goods, and the user can go to 去结算 with them a second time. Without this, the goods might
  // vanish before the test can try.
  const cart = await hold(phone, '/shopCart/findCart')
  await phone.tap('提交订单')
  await agreeTo(phone, '操作可能已成功，请先在「我的订单」中查看')
  await phone.back()
  await phone.tapAll('去结算', '提交订单', '暂不下单')
  expect(orders).toHaveLength(1)
  cart.release()
  await phone.back()
  await phone.card('云谷帆布袋').waitFor({ state: 'detached' })
  onlyLostAnswers(phone)
})

test('goods are ordered again only after a question while their first order waits for its answer; then they leave the cart', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/special-mall/shopping-cart/index')
  await phone.card('手冲咖啡豆').getByRole('checkbox').click()
  await phone.tap('去结算')
  await phone.sees('默认')
  const orders = sentTo(phone, '/shopOrder/saveOrder')
  const answer = await holdAnswer(phone, '/shopOrder/saveOrder')
  await phone.hurries()
  await phone.tap('提交订单')
  // From here the park has the order, but the app does not know it yet. The second attempt has to
  // be stopped by a question during exactly this time.
  await answer.given
  await phone.back()
  await phone.tapAll('去结算', '提交订单', '暂不下单')
  answer.release()
  // The message belongs to the first order, since the second was declined. It must appear even
  // though the user has left the page that sent it.
  await phone.sees('订单已提交，可在我的订单中支付')
  expect(orders).toHaveLength(1)
  await phone.back()
  await phone.card('手冲咖啡豆').waitFor({ state: 'detached' })
})

test('the page of nearby shops keeps its scroll position when it loads again after a lost answer', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tap('周边服务')
  const shop = phone.top.getByText('花时间花艺')
  await shop.scrollIntoViewIfNeeded()
  // Measured after scrolling and before leaving; at the end, the same element must be in exactly
  // the same place.
  const place = await shop.boundingBox()
  await phone.tapAll('花时间花艺', '我要咨询')
  await phone.type('请输入主题', '每周一花')
  await phone.type('请填写10个字以上的问题描述', '下周一上午九点能送到前台吗？')
  await loseAnswer(phone, '/consult/save')
  await phone.tap('提交')
  await agreeTo(phone, '提交可能已成功')
  // The wait starts before the way back, because the list may answer while the pages are still
  // closing. Awaiting it later makes sure that the position is compared after the reload.
  const isLoaded = phone.page.waitForResponse('**/findAroundProviderList')
  await phone.backBy(2)
  await isLoaded
  await phone.rests()
  expect(await shop.boundingBox()).toEqual(place)
  onlyLostAnswers(phone)
})
