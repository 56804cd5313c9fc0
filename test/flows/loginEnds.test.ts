import { expect, test } from 'vitest'
import { newPhone, office, people, phoneOf, signIn, useApp, type Phone } from './app'
import { agreeTo, atService, inClassicHome, pickInSheet, sheetsClosed, tapAndAgree } from './steps'

useApp()

const loginPage = '/pages/login/login/index'
const complaint = '/pages/user/complain/index'
const endLogin = () => office('step', { group: '已登录', step: '使登录过期' })

const onlyLostLogins = (phone: Phone) =>
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])

const text = '三号电梯早上常常停在二层不动'
async function writeComplaint() {
  const phone = await phoneOf(people.chen)
  await phone.open(complaint)
  await phone.type('请输入标题信息', '电梯')
  await phone.type('请填写10个字以上的问题描述', text)
  return phone
}
const written = (phone: Phone) => phone.top.locator('textarea').inputValue()

test.each([
  ['the login has expired', endLogin, false],
  [
    'a server has stumbled over it',
    () => office('fault', { operation: '/feedback/saveFeedBack', http: 500, times: 1 }),
    true,
  ],
])('where %s, its user goes on with what was written', async (_, end, mayStand) => {
  const phone = await writeComplaint()
  await end()
  await phone.tap('提交')
  if (mayStand) await agreeTo(phone, '提交可能已成功，请先在「反馈记录」中查看')
  await phone.isAt(loginPage)
  // Nothing leads back past the sign-in page.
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

test('somebody else starts at home, and finds nothing of it', async () => {
  const phone = await writeComplaint()
  await endLogin()
  await phone.tap('提交')
  await phone.isAt(loginPage)
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  expect(await phone.page.locator('.page-view').count()).toBe(1)
  await phone.open(complaint)
  expect(await written(phone)).toBe('')
})

test('who signs in again comes to the same area', async () => {
  const phone = await inClassicHome(people.lin)
  await endLogin()
  await phone.reload()
  await phone.isAt(loginPage)
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.top.getByRole('button', { name: '切换园区' }).getByText('云谷园区').waitFor()
})

const records = '/pages/user/complain/records'

test.each([
  ['a page', { operation: '/feedback/getComplainRecords', http: 500 }, records],
  ['a page whose requests count as expired', { operation: '/feedback/getComplainRecords', code: 401 }, records],
  ['the home tab', { operation: '/newsRelease/findPageListApp', http: 500 }, '/pages/tabBars/home'],
])('where %s goes on failing, whoever signs in again stays signed in until they ask again', async (_, fault, route) => {
  const phone = await phoneOf(people.chen)
  await office('fault', fault)
  await (route === records ? phone.page.evaluate(page => void window.openAnyPage(page), route) : phone.reload())
  await phone.isAt(loginPage)
  await signIn(phone, people.chen.phone)
  await phone.isAt(route)
  await phone.rests()
  await phone.isAt(route)
  if (route === records) {
    // From now on it counts again.
    await phone.tap('重新加载')
    await phone.isAt(loginPage)
    await signIn(phone, people.chen.phone)
    await phone.isAt(route)
  } else await phone.open('/pages/safe-study/index')
  await phone.back()
  await phone.rests()
  await phone.isAt('/pages/tabBars/home')
  await office('fault', { operation: fault.operation })
  onlyLostLogins(phone)
})

test('who has lost the enterprise meanwhile starts at home', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/enterprise/enterprise-bill/index')
  await endLogin()
  await phone.pullDown()
  await phone.isAt(loginPage)
  await phone.page.route('**/managerAndAuthenticateByVersion*', async route => {
    const response = await route.fetch()
    const answer = await response.json()
    await route.fulfill({ response, json: { ...answer, data: { ...answer.data, enterpriseInfo: [] } } })
  })
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  onlyLostLogins(phone)
})

test('who has paid reads so, though the login has ended meanwhile', async () => {
  const phone = await atService(people.chen, '物品借用', '/pages/enterprise/goods-borrow/index')
  await pickInSheet(phone, '预计领取时间', '确认')
  await phone.tapAll('提交', '确定', '取消支付', '稍后支付')
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  await sheetsClosed(phone)
  await tapAndAgree(phone, '继续支付', '支付宝')
  await phone.sees('确认支付')
  await endLogin()
  await phone.tap('确认支付')
  await phone.isAt(loginPage)
  await agreeTo(phone, '您已成功提交长柄雨伞借用申请')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/enterprise/goods-borrow/records')
  await phone.sees('已支付')
  onlyLostLogins(phone)
})

test('who signs in on the phone of somebody else is not remembered there without a tick', async () => {
  const phone = await newPhone()
  const remembers = phone.top.getByRole('checkbox', { name: '记住手机号' })
  const leave = async () => {
    await phone.open('/pages/user/personal-info/index')
    await tapAndAgree(phone, '退出登录', '确定退出登录吗')
    await phone.isAt(loginPage)
    await phone.tap('密码登录')
  }
  await phone.tap('密码登录')
  await remembers.click()
  for (const [number, shown] of [
    [people.lin.phone, people.lin.phone],
    // Who is remembered stays so.
    [people.lin.phone, people.lin.phone],
    [people.chen.phone, ''],
  ]) {
    await signIn(phone, number!)
    await phone.isAt('/pages/tabBars/home')
    await leave()
    await expect.poll(() => phone.top.getByPlaceholder('请输入手机号码').inputValue()).toBe(shown)
  }
})
