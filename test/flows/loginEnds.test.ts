/*
 * Ends logins in several ways (expiry, failing operations, a sign-out whose answer comes late or
 * fails) and checks where the user lands after signing in again, and what the app has kept or
 * dropped. The tests change the state of the sandbox through `office`, and act and read through a
 * `Phone`. The order of calls matters: a fault or an expiry goes in after the page under test has
 * been prepared, and lasting faults are lifted before the steps that need a working answer. Tests
 * that provoke failed requests finish by checking that nothing else went wrong in the browser.
 */
import { expect, test } from 'vitest'
import { newPhone, office, people, phoneOf, signIn, useApp, type Phone } from './app'
import { bills as billRows } from '../../sandbox/resources/apartmentBill'
import { agreeTo, atService, holdAnswer, inClassicHome, pickInSheet, sheetsClosed, tapAndAgree } from './steps'

useApp()

const loginPage = '/pages/login/login/index'
const complaint = '/pages/user/complain/index'
const endLogin = () => office('step', { group: '已登录', step: '使登录过期' })

/**
 * `splice(0)` empties the list while reading it, so a problem is judged once. Browsers log "Failed
 * to load resource" for answers with an error status, which these tests cause on purpose; any
 * other text fails the test.
 */
const onlyLostLogins = (phone: Phone) =>
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])

/**
 * With 14 characters, this is long enough for a field that asks for 10 or more.
 */
const text = '三号电梯早上常常停在二层不动'
/**
 * Stops short of tapping 提交, so that each test can first choose what is to go wrong with the
 * submission.
 */
async function writeComplaint() {
  const phone = await phoneOf(people.chen)
  await phone.open(complaint)
  await phone.type('请输入标题信息', '电梯')
  await phone.type('请填写10个字以上的问题描述', text)
  return phone
}
const written = (phone: Phone) => phone.top.locator('textarea').inputValue()

/**
 * With a number, every operation answers with that HTTP status. With `undefined`, the same call
 * lifts the fault again.
 */
const allFail = (http?: number) => office('fault', { operation: '*', http })

// `mayStand` marks the case in which the complaint may have been saved in spite of the error. The
// app then points to the records first, and asks before it sends the form again. An expired login
// leaves no such doubt, so that row expects neither step.
test.each([
  ['the login has expired', endLogin, '登录过期，请重新登录', false],
  ['every operation fails', () => allFail(500), '服务端响应错误，请您重新登录', true],
])('where %s, the user signs in again and goes on with what was written', async (_, end, reason, mayStand) => {
  const phone = await writeComplaint()
  await end()
  await phone.tap('提交')
  await phone.sees(reason)
  if (mayStand) await agreeTo(phone, '提交可能已成功，请先在「反馈记录」中查看')
  await phone.isAt(loginPage)
  // Signing in needs working operations, so the fault has to go first. For the expired login there
  // is no fault to lift.
  await allFail(undefined)
  // The back key must not return to the form before the user has signed in.
  await phone.back()
  await phone.isAt(loginPage)
  await signIn(phone, people.chen.phone)
  await phone.isAt(complaint)
  expect(await written(phone)).toBe(text)
  await phone.tap('提交')
  if (mayStand) await phone.tap('再次提交')
  await phone.sees('感谢您的反馈')
  onlyLostLogins(phone)
})

const records = '/pages/user/complain/records'
const inTrouble = '服务端响应错误，请您稍后再试'

// 401 is in the table because a list that answers with it must behave as with a 500: the page
// stays open and offers 重新加载, instead of sending the user to the sign-in page.
test.each([500, 401])('a list that fails with HTTP %i can load again, and the user stays signed in', async http => {
  const phone = await phoneOf(people.chen)
  const fault = { operation: '/feedback/getComplainRecords' }
  await office('fault', { ...fault, http })
  await phone.open(records)
  await phone.sees(inTrouble)
  await phone.sees('加载失败')
  // The same operation without `http` lifts the fault, so the tap on 重新加载 gets a real answer.
  await office('fault', fault)
  await phone.tap('重新加载')
  await phone.lacks('加载失败')
  await phone.isAt(records)
  onlyLostLogins(phone)
})

test('a failed submission does not end the login, and after an HTTP 500 the user can send the form again by tapping 再次提交', async () => {
  const phone = await writeComplaint()
  // With `times: 1`, a fault hits a single submission. The third one below therefore succeeds
  // without a call that lifts anything.
  const fault = { operation: '/feedback/saveFeedBack', times: 1 }
  // This refusal comes as a `code` with a message, not as an HTTP status. Although the code is
  // 401, the user must read the message and stay on the way to the form.
  await office('fault', { ...fault, code: 401, msg: '您没有权限提交' })
  await phone.tap('提交')
  await phone.sees('您没有权限提交')
  await phone.back()
  await office('fault', { ...fault, http: 500 })
  await phone.tap('提交')
  await agreeTo(phone, '提交可能已成功')
  expect(await written(phone)).toBe(text)
  await phone.tapAll('提交', '再次提交')
  await phone.sees('感谢您的反馈')
  onlyLostLogins(phone)
})

test('requests that the user has not asked for fail without a notice, and end no login', async () => {
  const phone = await phoneOf(people.chen)
  const operations = ['/newsRelease/findRotationList', '/consumerUserIntegral/addByCondition']
  // These faults have no `times`, so they last through the reload and are lifted at the end of the
  // test.
  for (const operation of operations) await office('fault', { operation, http: 500 })
  await phone.reload()
  await phone.isAt('/pages/tabBars/home')
  // `count()` looks once and does not wait. Without a pause, a notice that appears a little later
  // would go unnoticed.
  await phone.rests()
  expect(await phone.page.getByText('服务端响应错误').count()).toBe(0)
  await phone.isAt('/pages/tabBars/home')
  for (const operation of operations) await office('fault', { operation })
  onlyLostLogins(phone)
})

test('somebody else who signs in after an expired login starts at home, and finds nothing of what was written', async () => {
  const phone = await writeComplaint()
  await endLogin()
  await phone.tap('提交')
  await phone.isAt(loginPage)
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  // A single page view means that the form of the previous user is not waiting underneath, where
  // the back key could reach it.
  expect(await phone.page.locator('.page-view').count()).toBe(1)
  await phone.open(complaint)
  expect(await written(phone)).toBe('')
})

test('a user who signs in again finds the phone number filled in, and the product that was opening loads', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tap('商城')
  await phone.rests()
  await endLogin()
  // The login has already expired here, so this tap leads to the sign-in page. After signing in,
  // the user must arrive at the product, not at the list it was tapped in.
  await phone.card('手冲咖啡豆').click()
  await phone.isAt(loginPage)
  expect(await phone.top.getByPlaceholder('请输入手机号码').inputValue()).toBe(people.chen.phone)
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/special-mall/shopping-cart/detail')
  await phone.sees('宝贝详情')
  onlyLostLogins(phone)
})

test('a user who signs in again is in the same area as before', async () => {
  const phone = await inClassicHome(people.lin)
  await endLogin()
  await phone.reload()
  await phone.isAt(loginPage)
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.top.getByRole('button', { name: '切换园区' }).getByText('云谷园区').waitFor()
})

const bills = '/pages/enterprise/enterprise-bill/index'

// `change` receives the user's own list of enterprises and returns the one to answer with after
// the expiry; `route` is where the user must then land. An empty list or `isManager: 0` leads from
// the bills to the home tab, while `isManager: 1` leads back to the bills.
test.each([
  ['lost the enterprise', people.lin, () => [], '/pages/tabBars/home'],
  ['lost the role', people.lin, (own: object[]) => own.map(one => ({ ...one, isManager: 0 })), '/pages/tabBars/home'],
  ['become a manager', people.chen, (own: object[]) => own.map(one => ({ ...one, isManager: 1 })), bills],
])('after an expired login, a user who has %s returns to a page they may see', async (_, person, change, route) => {
  const phone = await phoneOf(person)
  await phone.open(bills)
  await endLogin()
  await phone.pullDown()
  await phone.isAt(loginPage)
  // Set up only now, between the expiry and the new sign-in, so that the first login still works
  // with the real rights.
  await phone.page.route('**/managerAndAuthenticateByVersion*', async request => {
    const response = await request.fetch()
    const { data, ...answer } = await response.json()
    const enterpriseInfo = change(data.enterpriseInfo)
    // Only `enterpriseInfo` differs from the real answer: status and headers come from `response`,
    // and all other fields are copied.
    await request.fulfill({ response, json: { ...answer, data: { ...data, enterpriseInfo } } })
  })
  await signIn(phone, person.phone)
  await phone.isAt(route)
  onlyLostLogins(phone)
})

test('a sign-out whose answer comes late leaves the next login alone', async () => {
  const phone = await phoneOf(people.chen)
  await phone.open(records)
  await phone.open('/pages/user/personal-info/index')
  const signOut = await holdAnswer(phone, '/consumerUser/logout')
  await phone.hurries()
  await tapAndAgree(phone, '退出登录', '确定退出登录吗')
  // The sign-out must have been carried out before the list loads again, because the test expects
  // that load to lead to the sign-in page.
  await signOut.given
  await phone.back()
  await phone.isAt(records)
  await phone.pullDown()
  await phone.isAt(loginPage)
  await signIn(phone, people.chen.phone)
  await phone.isAt(records)
  // Only now does the answer to the old sign-out reach the app, in the middle of the new login.
  // The two refreshes that follow would end on the sign-in page if the app took it for the current
  // login.
  signOut.release()
  await phone.pullDown()
  await phone.back()
  await phone.isAt('/pages/tabBars/home')
  await phone.pullDown()
  await phone.isAt('/pages/tabBars/home')
})

test('a user who signs out sees no message if the request for it fails', async () => {
  const phone = await phoneOf(people.chen)
  await phone.open('/pages/user/personal-info/index')
  await office('fault', { operation: '/consumerUser/logout', http: 500, times: 1 })
  await tapAndAgree(phone, '退出登录', '确定退出登录吗')
  await phone.isAt(loginPage)
  expect(await phone.page.locator('.van-toast:visible').count()).toBe(0)
  onlyLostLogins(phone)
})

test('if an answer arrives after the user has signed out, the next user sees no notice of it and finds no company details filled in', async () => {
  const phone = await phoneOf(people.chen)
  const invoice = '/pages/service/apartment-bind/billing-detail'
  // The test opens the invoice page directly, so it has to hand over the chosen bill and the total
  // itself.
  const handed = { 'invoice-money:apartment': { selectBills: [billRows.rows[0]], totalMoney: '100.00' } }
  // Opened before the invoice page, so that going back from there leads straight to the button
  // 退出登录.
  await phone.open('/pages/user/personal-info/index')
  await phone.open(invoice, handed)
  await phone.type('请输入公司名称', '清和生物')
  await phone.type('请输入公司税号', '91440400MA51B8RT3C')
  await phone.type('请输入电子邮箱', 'chen@yungu.example')
  await phone.type('请输入手机号码', people.chen.phone)
  const answer = await holdAnswer(phone, '/apartmentBilling')
  await phone.hurries()
  await phone.tapAll('提交', '确定')
  await answer.given
  await phone.back()
  await tapAndAgree(phone, '退出登录', '确定退出登录吗')
  await phone.isAt(loginPage)
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  answer.release()
  await phone.pullDown()
  expect(await phone.page.getByText('开票成功').count()).toBe(0)
  await phone.open(invoice, handed)
  expect(await phone.top.getByPlaceholder('请输入公司名称').inputValue()).toBe('')
})

test('a user whose login ends before a payment can go on with it after signing in; if it ends during the payment, they still read that it has worked', async () => {
  const phone = await atService(people.chen, '物品借用', '/pages/enterprise/goods-borrow/index')
  await pickInSheet(phone, '预计领取时间', '确认')
  // Leaves an application that is sent but unpaid, which the records then offer with 继续支付.
  await phone.tapAll('提交', '确定', '取消支付', '稍后支付')
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  await sheetsClosed(phone)
  await endLogin()
  await tapAndAgree(phone, '继续支付', '支付宝')
  await phone.isAt(loginPage)
  await phone.rests()
  expect(await phone.page.getByText('支付失败').filter({ visible: true }).count()).toBe(0)
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  // The test does not tap 继续支付 again: after the sign-in, the app itself has to return to the
  // choice of payment.
  await agreeTo(phone, '支付宝')
  await phone.sees('确认支付')
  await endLogin()
  await phone.tap('确认支付')
  await agreeTo(phone, '您已成功提交长柄雨伞借用申请')
  // The search needs a valid login, so it is the first step to show that the login has ended. The
  // message about the successful payment had to come before it.
  await phone.tap('搜索')
  await phone.isAt(loginPage)
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  await phone.sees('已支付')
  onlyLostLogins(phone)
})

test('the box 记住手机号 stays ticked for the same user; the phone number of another user is not remembered without a new tick', async () => {
  const phone = await newPhone()
  const remembers = phone.top.getByRole('checkbox', { name: '记住手机号' })
  // Ends on the form for the password login, where the remembered phone number can be read.
  const leave = async () => {
    await phone.open('/pages/user/personal-info/index')
    await tapAndAgree(phone, '退出登录', '确定退出登录吗')
    await phone.isAt(loginPage)
    await phone.tap('密码登录')
  }
  await phone.tap('密码登录')
  await remembers.click()
  // Each row holds the number that signs in and the number the form shows after the sign-out. The
  // box is ticked once, before the loop: 陈's number in the last row therefore leaves the field
  // empty, and 林's must not come back either.
  for (const [number, shown] of [
    [people.lin.phone, people.lin.phone],
    // From here on, nobody ticks the box 记住手机号 again: the app still remembers the phone number of the same user, but
    // not that of another one.
    [people.lin.phone, people.lin.phone],
    [people.chen.phone, ''],
  ]) {
    await signIn(phone, number!)
    await phone.isAt('/pages/tabBars/home')
    await leave()
    // The number may be filled in a moment after the form appears, so the value is polled.
    await expect.poll(() => phone.top.getByPlaceholder('请输入手机号码').inputValue()).toBe(shown)
  }
})
