/*
 * Tests the user's own pages: check-in, profile changes, deletion of the account, sign-out, the
 * portal and the offer of an update. The sandbox plays the park: `office` approves changes, ends
 * logins and switches updates on, while `refuseOnce` turns down a single request. Several tests
 * repeat an action on purpose, because its second answer must differ from the first.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, signIn, useApp, type Phone } from './app'
import { agreeTo, hold, openMe, refuseOnce, sentBy } from './steps'

useApp()

const profile = '/pages/user/personal-info/index'
const signInPage = '/pages/login/login/index'

const endLogin = () => office('step', { group: '已登录', step: '使登录过期' })
const dialog = (phone: Phone) => phone.page.locator('.app-modal')

/** Taps a button, and confirms the dialog that opens then. */
async function confirm(phone: Phone, button: string) {
  // An earlier dialog may still be closing, and the click could land on its button instead of the
  // new one. `exact` keeps the click off longer texts that merely contain 确定.
  await dialog(phone).waitFor({ state: 'hidden' })
  await phone.tap(button)
  await dialog(phone).getByText('确定', { exact: true }).click()
}

test('a user can check in only once a day', async () => {
  const phone = await phoneOf(people.lin)
  await openMe(phone)
  await phone.sees('企业管理')
  await phone.tap('签到+1')
  await phone.sees('签到成功')
  await phone.tap('签到+1')
  await phone.sees('今日已签到')
})

test('a changed profile shows only after the park has approved it; until then, the user cannot send another change', async () => {
  const phone = await phoneOf(people.chen)
  await openMe(phone)
  await expect.poll(() => phone.top.getByText('企业管理').count(), { message: 'an entry for managers' }).toBe(0)
  await phone.tap('个人信息')
  await phone.isAt(profile)
  await phone.type('请填上你的真实姓名', '陈')
  // A plain tap instead of `confirm`: a name of one character is rejected before any dialog opens.
  await phone.tap('保存')
  await phone.sees('真实姓名不得少于两位字符')
  await phone.type('请填上你的真实姓名', '陈屿')
  await phone.type('请输入您的昵称', '岛主')

  // Only the first attempt is refused. The second gets through, and the third meets the change
  // that is still waiting for approval.
  await refuseOnce('/consumerUser/applyEditUser')
  await confirm(phone, '保存')
  await phone.sees('提交失败，请重试')
  await confirm(phone, '保存')
  await agreeTo(phone, '提交成功，请耐心等待审核')
  await confirm(phone, '保存')
  await phone.sees('已有正在审核的信息')

  await office('step', { group: '修改个人信息', step: '通过' })
  await dialog(phone).waitFor({ state: 'hidden' })
  await phone.back()
  await phone.sees('Hi, 小屿')
  // The next change must not bring back the old name, even if the page fails to load the record when it opens.
  await refuseOnce('/enterpriseUser/managerAndAuthenticateByVersion')
  await phone.tap('个人信息')
  await phone.type('请填上你的个性签名', '')
  const sent = await sentBy(phone, '/consumerUser/applyEditUser', () => confirm(phone, '保存'))
  // The page could not load the record, and the portal still showed 小屿. The request must
  // nevertheless carry the approved name 岛主, and the emptied signature as an empty text.
  expect(sent).toMatchObject({ nickName: '岛主', note: '' })
  await agreeTo(phone, '提交成功，请耐心等待审核')
  await phone.back()
  await phone.sees('Hi, 岛主')
})

test('a user can request the deletion of the account only once, and stays signed in', async () => {
  const phone = await phoneOf(people.jiang)
  await phone.open(profile)
  // The first request starts the deletion, and the second is told that it already exists. Both
  // rounds need the same two confirmations.
  for (const answer of ['注销账户已发起?', '已提交申请,无需重复提交！?']) {
    await phone.tap('注销账户')
    await phone.top.getByRole('button', { name: '确定' }).click()
    await agreeTo(phone, '确定要注销账户吗?')
    await agreeTo(phone, answer)
  }
  await phone.isAt(profile)
})

test('if the park refuses a sign-out, the user can still sign out on this phone', async () => {
  const phone = await phoneOf(people.chen)
  await phone.open(profile)
  for (const [answer, route] of [
    ['暂不退出', profile],
    ['仍要退出', signInPage],
  ] as const) {
    // Set again in each round, because a refusal is used up by one sign-out.
    await refuseOnce('/consumerUser/logout', '登录信息不存在')
    await confirm(phone, '退出登录')
    await phone.sees('登录信息不存在')
    await phone.tap(answer)
    await phone.isAt(route)
  }
  // A reload proves that the sign-out is kept on the phone, and that the app did not merely change
  // pages.
  await phone.reload()
  await phone.isAt(signInPage)
})

test('the portal counts the orders of its user and lists the services by category', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('我的')
  await phone.sees('商城订单')
  // The number stands before the label in the button's text, so the text has to begin with 2.
  await expect.poll(() => phone.top.getByRole('button', { name: '待发货' }).innerText()).toMatch(/^2/)
  await phone.tap('服务')
  const lastCategory = phone.top.getByRole('tab').last()
  await lastCategory.click()
  await phone.top.getByRole('heading', { name: (await lastCategory.innerText()).trim() }).waitFor()
  await expect.poll(() => lastCategory.getAttribute('aria-selected')).toBe('true')
})

test('an update is not offered above a form, whose text it would delete, but once the user is back on the home tab', async () => {
  const phone = await phoneOf(people.chen, '/?device=ios')
  const offer = phone.page.getByText('版本更新')
  // Expects no offer on the page that is open, then goes back to the home tab, where the offer
  // must appear and is put off.
  async function comesAtHome() {
    await phone.rests()
    expect(await offer.count()).toBe(0)
    await phone.back()
    await phone.isAt('/pages/tabBars/home')
    await phone.tap('稍后进行')
    await offer.waitFor({ state: 'hidden' })
  }
  await phone.open(profile)
  // Switched on only after the form is open, so the app learns of the update while there is text
  // to lose.
  await office('switch', { name: 'update', value: 'store' })
  await endLogin()
  await confirm(phone, '保存')
  await phone.isAt(signInPage)
  await phone.rests()
  expect(await offer.count()).toBe(0)
  await signIn(phone, people.chen.phone)
  await phone.isAt(profile)
  await comesAtHome()

  // Second case: the check starts on the home tab, but its answer arrives only when the form is
  // already open. The offer has to wait for the way back then, too.
  const check = await hold(phone, '/app/checkUpdateLogging')
  await phone.reload()
  await check.asked
  await phone.page.evaluate(route => window.openAnyPage(route), profile)
  await phone.isAt(profile)
  check.release()
  await comesAtHome()
  await office('switch', { name: 'update', value: 'none' })
})

test.each(['/pages/tabBars/home', '/pages/user/complain/records'])(
  'if the sign-in page does not load when a login ends on %s, it opens on the home tab once the network is back',
  async route => {
    const phone = await phoneOf(people.chen)
    await phone.reload()
    await phone.open(route)
    await endLogin()
    // Matches addresses that end in `/` or in a script such as `/login-abc.js`, so neither the
    // sign-in page nor the app's start address can load.
    await phone.page.route(/\/(login-.*js)?$/, request => request.abort())
    await phone.pullDown()
    await phone.sees('页面加载失败')
    // The browser announces that it is online only after it has been offline. Removing the blocked
    // routes alone would not tell the page that the network is back.
    await phone.page.context().setOffline(true)
    await phone.page.unrouteAll()
    await phone.page.context().setOffline(false)
    // From the list of records the user first has to go back to the home tab; in the other case,
    // they are already there.
    if (!route.includes('tabBars')) await phone.back()
    await phone.isAt(signInPage)
    expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
  },
)
