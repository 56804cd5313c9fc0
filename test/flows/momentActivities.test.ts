/*
 * Takes the sign-up for an activity through form, payment, list of sign-ups, entry code and
 * cancellation. Every test reaches the form through openForm and then acts as a user on the phone
 * that it returns, while office changes what the backend does or has recorded. The tests sign up
 * the same person, so a sign-up left over from one test can get in the way of the next. That is
 * why three of the four tests that use 陶艺拉坯体验 end with office('fresh'), and why the cases of the
 * last test begin with it.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, sentTo, useApp, type Phone } from './app'
import { agreeTo, holdAnswer, tapAndAgree } from './steps'

useApp()

const records = '/pages/special-moment/activity/order-records'

/**
 * Works only while the user has no sign-up for the activity, since the detail page otherwise shows
 * a disabled 已报名 in place of the button tapped here. The returned phone stands on the empty form.
 */
async function openForm(activity: string) {
  const phone = await phoneOf(people.chen)
  await phone.tap('圈子')
  await phone.top.getByRole('tab', { name: '活动' }).click()
  await phone.tap(activity)
  await phone.isAt('/pages/special-moment/activity/activity-detail')
  await phone.tap('立即报名')
  await phone.isAt('/pages/special-moment/activity/activity-apply')
  return phone
}

const confirm = (phone: Phone, button: string) => tapAndAgree(phone, button, '报名信息确认')

test('after a cancelled payment, the user can still pay through the list of sign-ups; cancelling the sign-up refunds the fee', async () => {
  const phone = await openForm('手冲咖啡入门课')
  // Has to listen before the first confirm, or the order saved there would not be counted.
  const orders = sentTo(phone, '/momentActivityOrder/saveOrder')
  await phone.type('请输入姓名', '陈屿')
  // Attempt 0 gives up the payment, lands on the list and goes back to the form. Attempt 1 does
  // the same but stays on the list, where the test goes on. The form is thus confirmed twice, yet
  // only one order may be saved.
  for (let attempt = 0; attempt < 2; attempt += 1) {
    await confirm(phone, '确认支付：￥39.90')
    await phone.tap('取消支付')
    await phone.tap('确认')
    await phone.isAt(records)
    if (!attempt) await phone.tap('返回')
  }
  expect(orders).toHaveLength(1)
  await phone.tap('去支付')
  await phone.isAt('/pages/special-moment/activity/order-detail')
  await phone.sees(/剩余(29|30)\s分/)
  await phone.tap('支付宝')
  // Answer with only the id, the fee and the activity's name, as some backends do. The page must keep the other fields.
  await phone.page.route('**/momentActivityOrder/continuePay*', async route => {
    const response = await route.fetch()
    // Only data is cut down. The other fields of the answer, its status and its headers stay as
    // the backend sent them.
    const { data, ...envelope } = await response.json()
    const { id, applyMoney, activityName } = data
    await route.fulfill({ response, json: { ...envelope, data: { id, applyMoney, activityName } } })
  })
  await phone.tapAll('马上支付：￥39.90', '取消支付', '确认')
  // The shortened answer carries no time, so the page can show this only if it kept what it knew
  // before. Two values are allowed because a minute may pass meanwhile.
  await phone.sees(/剩余(29|30)\s分/)
  await phone.tapAll('马上支付：￥39.90', '确认支付')
  await agreeTo(phone, '您已成功报名-手冲咖啡入门课')
  await phone.isAt(records)

  // Leads back to a page opened before the payment, which must have replaced the pay button with
  // the entry code.
  await phone.tap('返回')
  await phone.sees('请入场时出示此码签到核销')
  await phone.lacks('马上支付')
  await phone.open(records)
  await phone.tap('手冲咖啡入门课')
  await phone.tap('取消报名')
  await phone.tap('确定')
  await phone.isAt(records)
  await phone.top.getByText('已退款').waitFor()
  await phone.tap('返回')
  await phone.lacks('请入场时出示此码签到核销')
})

test('a user who signs up again after a reload is told that the first sign-up is unpaid, and where to pay for it', async () => {
  const phone = await openForm('陶艺拉坯体验')
  await phone.type('请输入姓名', '陈屿')
  await confirm(phone, '确认支付：￥68')
  // Wait for the payment to be offered: a reload before that could come before the order is saved.
  await phone.sees('取消支付')
  await phone.reload()
  await phone.type('请输入姓名', '陈屿')
  await confirm(phone, '确认支付：￥68')
  await phone.sees('结果尚未确认，可在报名记录中查看')
  await phone.tap('继续报名')
  await phone.sees('报名尚未支付，可在报名记录中继续支付')
  await office('fresh')
})

test('a user who leaves the form during a slow answer, and pays in the list, reads no notice that the sign-up is unpaid', async () => {
  const phone = await openForm('陶艺拉坯体验')
  await phone.type('请输入姓名', '陈屿')
  const answer = await holdAnswer(phone, '/momentActivityOrder/saveOrder')
  await phone.hurries()
  await confirm(phone, '确认支付：￥68')
  // The order must exist before the user looks for it in the list, although the form has not
  // received the answer yet.
  await answer.given
  await phone.back()
  await phone.open(records)
  await phone.tapAll('去支付', '马上支付：￥68', '确认支付')
  await agreeTo(phone, '您已成功报名-陶艺拉坯体验')
  answer.release()
  // Nothing signals that a notice will not come, so give a late one a second to appear before
  // counting.
  await phone.page.waitForTimeout(1000)
  expect(await phone.page.getByText('报名尚未支付').count()).toBe(0)
  await office('fresh')
})

test('while the park has not heard of a payment, neither the list of sign-ups nor the activity asks the user to pay again', async () => {
  await office('switch', { name: 'paymentNotice', value: 'late' })
  const phone = await openForm('陶艺拉坯体验')
  await phone.type('请输入姓名', '陈屿')
  await confirm(phone, '确认支付：￥68')
  await phone.tap('确认支付')
  await agreeTo(phone, '您已成功报名-陶艺拉坯体验')
  await phone.isAt(records)
  await phone.sees('支付确认中')
  await phone.tapAll('返回', '返回')
  await phone.isAt('/pages/special-moment/activity/activity-detail')
  await phone.top.getByRole('button', { name: '支付确认中', disabled: true }).waitFor()
  await office('step', { group: '支付通知', step: '送达' })
  // Matches both labels that could follow 支付确认中, then checks which one came. Waiting for 已报名 alone
  // would overlook a 待付款 shown for a moment in between.
  expect(await phone.top.getByRole('button', { name: /已报名|待付款/ }).textContent()).toContain('已报名')
  await office('fresh')
})

test('the entry code of a free sign-up is invalid after entry, and the back key leads from the list of sign-ups to the home tab', async () => {
  const phone = await openForm('桌游之夜')
  await phone.type('请输入姓名', '陈')
  // A single character is not accepted as a name. This is a plain tap because the form asks for
  // the name again instead of opening the dialog that confirm agrees to.
  await phone.tap('确认报名')
  await phone.sees('请输入姓名')
  await phone.type('请输入姓名', '陈屿')
  await confirm(phone, '确认报名')
  await agreeTo(phone, '请准时参加活动')
  await phone.isAt(records)
  await phone.sees('免费')
  await phone.tap('桌游之夜')
  await phone.top.getByAltText('二维码', { exact: true }).waitFor()
  await phone.back()
  await office('step', { group: '圈子活动报名', step: '入场核销' })
  await phone.tap('桌游之夜')
  await phone.top.getByAltText('入场码已失效').waitFor()
  // The first step closes the order, the second leaves the list. It must not end on the form that
  // was already sent.
  await phone.backBy(2)
  await phone.isAt('/pages/tabBars/home')
  await phone.sees('最热')
})

test('the page of an unpaid sign-up closes when the time to pay is up; the user can cancel in the list and sign up again', async () => {
  const phone = await openForm('陶艺拉坯体验')
  await phone.type('请输入姓名', '陈屿')
  await confirm(phone, '确认支付：￥68')
  await phone.tap('支付失败')
  await phone.tap('确认')
  await phone.isAt(records)
  const unpaidTab = phone.top.getByRole('tab', { name: '待付款' })
  await unpaidTab.click()
  await phone.tap('去支付')
  await phone.sees(/剩余(29|30)\s分/)
  // The order was placed before this moment, so 30 minutes from now is past its limit. Only the
  // page's clock moves: for the backend the order is still unpaid and can be cancelled below.
  await phone.page.clock.setSystemTime(Date.now() + 30 * 60_000)
  await phone.sees('支付超时，请重新报名')
  await phone.top.getByRole('tab', { name: '全部', selected: true }).waitFor()

  await unpaidTab.click()
  await phone.tap('取消订单')
  // From here on the list cannot be loaded again, so the cancelled entry must change without a new
  // answer. Once the fault is lifted, the tab for unpaid orders turns out empty.
  await office('fault', { operation: '/momentActivityOrder/findPageList', code: 300 })
  await phone.tap('确定')
  await phone.sees('已取消')
  await phone.lacks('去支付')
  await office('fault', { operation: '/momentActivityOrder/findPageList' })
  await phone.sees('暂无相关数据')
  await phone.tap('返回')
  await confirm(phone, '确认支付：￥68')
  await phone.tap('确认支付')
  await agreeTo(phone, '您已成功报名-陶艺拉坯体验')
  await phone.isAt(records)
  await phone.tapAll('返回', '返回')
  await phone.isAt('/pages/special-moment/activity/activity-detail')
  await phone.top.getByRole('button', { name: '已报名', disabled: true }).waitFor()
})

test.each([
  ['桌游之夜', '确认报名', ['确定']],
  ['手冲咖啡入门课', '确认支付：￥39.90', ['确认支付', '确定']],
])('the form of %s works again once the sign-up was cancelled on another page', async (activity, button, taps) => {
  await office('fresh')
  const phone = await openForm(activity)
  await phone.type('请输入姓名', '陈屿')
  await confirm(phone, button)
  // A paid sign-up has two dialogs to answer, a free one only the last, so the number of taps
  // tells which text comes first.
  await phone.sees(taps.length > 1 ? '取消支付' : '请准时参加活动')
  for (const text of taps) await phone.page.getByRole('dialog').getByRole('button', { name: text }).click()
  await phone.isAt(records)
  await phone.top.getByText(activity).click()
  await phone.tap('取消报名')
  await phone.tap('确定')
  await phone.isAt(records)
  await phone.tap('返回')
  await phone.top.getByRole('button', { name: button, disabled: false }).waitFor()
})
