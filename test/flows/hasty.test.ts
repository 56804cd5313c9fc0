/*
 * Checks that an action ends properly when the user acts faster than the backend answers. Three of
 * the tests follow one pattern: hold back a request, tap, wait until it has been asked for, leave
 * the page, and then release the answer. The other two tap repeatedly or let the notice of a
 * payment come late. Lists of sent requests and the office's charges show what really happened
 * behind the messages.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, sentTo, useApp } from './app'
import { addPhoto, atService, chooseVoucher, hold, openMe, openService, pickInSheet } from './steps'

// These tests play an impatient user, who keeps tapping or leaves the page while the backend is still working.

useApp()

test('a form is not submitted if the user leaves it during the upload; a user who leaves it during the save still reads the result', async () => {
  const phone = await phoneOf(people.chen)
  // The list grows through the whole test: it must still be empty after the first complaint and
  // hold one entry after the second.
  const saves = sentTo(phone, '/feedback/saveFeedBack')
  await openMe(phone)
  await phone.hurries()
  async function complain() {
    await phone.tap('投诉建议')
    await phone.isAt('/pages/user/complain/index')
    await phone.type('请输入标题信息', '电梯等待太久')
    await phone.type('请填写10个字以上的问题描述', '早高峰要等十分钟以上，建议错峰停层。')
  }

  await complain()
  await addPhoto(phone)
  const upload = await hold(phone, '/file/uploadFile')
  await phone.tap('提交')
  // The user may leave only once the upload is under way. Leaving earlier would test a form that
  // was never submitted.
  await upload.asked
  await phone.tap('反馈记录')
  // The tap on 反馈记录 must not open another page during the upload, so a single step back leads to
  // the user tab.
  await phone.isAt('/pages/user/complain/index')
  await phone.back()
  await phone.isAt('/pages/tabBars/user')
  upload.release()
  await phone.sees('已离开页面，未提交')
  expect(saves).toEqual([])

  await complain()
  const save = await hold(phone, '/feedback/saveFeedBack')
  await phone.tap('提交')
  await save.asked
  // The button 提交 already shows a spinner, so the page's loader must hide its own.
  await phone.top.locator('.page-loader p').waitFor({ state: 'hidden' })
  await phone.back()
  save.release()
  await phone.sees('提交成功')
  await phone.isAt('/pages/tabBars/user')
  expect(saves).toHaveLength(1)
})

test('a user who closes the list of areas during a slow switch still moves to the chosen area', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('切换园区')
  await phone.isAt('/pages/home/change-area/index')
  // The hold starts after the list of areas has opened and before an area is tapped, so it catches
  // the request that belongs to the switch.
  const menus = await hold(phone, '/enterpriseUser/managerAndAuthenticateByVersion')
  await phone.tap('湖畔创意园')
  await menus.asked
  await phone.hurries()
  await phone.tap('关闭')
  await phone.isAt('/pages/tabBars/home')
  menus.release()
  await phone.sees('切换园区成功')
})

test('the payment provider does not open once the user has left the order', async () => {
  const phone = await phoneOf(people.chen)
  await chooseVoucher(phone)
  await phone.hurries()
  const payOrder = await hold(phone, '/pay/getPayOrderInfo')
  await phone.tapAll('提交订单', '确认')
  await payOrder.asked
  await phone.back()
  payOrder.release()
  await phone.sees('订单尚未支付，可在「我的卡券」的「周边」中继续支付')
  await phone.isAt('/pages/special-around/provider/detail')
  await phone.lacks('确认支付')
})

test('a double tap on 下一步 moves a form only one step forward, and never submits it', async () => {
  const phone = await atService(people.lin, '入驻园区')
  const annexes = sentTo(phone, '/itemUrl/')
  await phone.tap('齐物数据')
  await phone.hurries()
  for (const step of ['基本情况', '成员名单', '股东名单', '附件上传']) {
    // If both taps counted, the form would skip a step and the wait for the next name would fail.
    // The empty `annexes` at the end shows that nothing was submitted on the way.
    await phone.tapTwice('下一步')
    await phone.top.locator('[aria-current=step]', { hasText: step }).waitFor()
  }
  await phone.isAt('/pages/home/about-park/settled-area')
  expect(annexes).toEqual([])

  // Slower taps must each count: three of them lead from 附件上传 over 股东名单 and 成员名单 back to 基本情况.
  await phone.drum(phone.top.getByRole('button', { name: '上一步' }), 3, 300)
  await phone.top.locator('[aria-current=step]', { hasText: '基本情况' }).waitFor()
})

test('a deposit is charged only once, even if the backend hears of the payment late', async () => {
  await office('switch', { name: 'paymentNotice', value: 'late' })
  const phone = await phoneOf(people.lin)
  await openService(phone, '物品借用', '/pages/enterprise/goods-borrow/index')
  await phone.sees('19.99')
  await pickInSheet(phone, '预计领取时间', '确认')
  await phone.hurries()
  await phone.tapAll('提交', '确定', '结果未知')
  await phone.sees('正在确认支付结果')
  await phone.back()
  // The notice arrives after the user has left the page, and the app must still report the
  // payment.
  await office('step', { group: '支付通知', step: '送达' })
  await phone.sees('支付成功')
  await phone.tapAll('物品借用', '申请记录')

  await phone.card('折叠椅').getByRole('button', { name: '继续支付' }).click()
  await phone.tapAll('确定', '确认支付')
  await phone.sees('您已成功提交折叠椅借用申请')
  await phone.tap('确定')
  // The notice for the chair is still outstanding, while the one for the umbrella has been
  // delivered, so the two cards must differ.
  await phone.card('折叠椅').getByText('支付确认中').first().waitFor()
  await phone.card('长柄雨伞').getByText('已支付', { exact: true }).waitFor()
  // The array must match in length too, so exactly two charges exist, with the later one, for the
  // chair, first.
  expect(await office('charges')).toMatchObject([{ fee: 7500 }, { fee: 1999 }])
})
