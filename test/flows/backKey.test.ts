/*
 * Tests what the back button does at different depths of the app: it returns to the previous page,
 * closes a sheet or picker, leaves a question open, or leaves the app from the home tab. The app
 * steers this through entries in the browser's history, so the tests check the page that is shown
 * after each press, and in one case the state of the entry itself. Most tests open pages directly
 * by their path to build up the stack that the presses then take down.
 */
import { expect, test } from 'vitest'
import { newPhone, people, Phone, phoneOf, useApp } from './app'
import { chooseVoucher } from './steps'

useApp()

test('the back button goes back page by page, and asks before it leaves the app', async () => {
  const phone = await phoneOf(people.lin)
  const settings = ['index', 'service-terms', 'color-theme', 'theme-records', 'license']
  const way = ['/pages/tabBars/home', ...settings.map(name => `/pages/user/setting/${name}`)]
  for (const path of way) await phone.open(path)
  // Walks the same way backwards without its last page, which is the one already open: from
  // theme-records down to the home tab.
  for (const path of way.slice(0, -1).reverse()) {
    await phone.back()
    await phone.isAt(path)
  }
  await phone.back()
  await phone.sees('再按一次退出应用')
  await phone.isAt('/pages/tabBars/home')
})

test('on the home tab, a second press of the back button leaves the app; if the browser has no earlier page, the app keeps working', async () => {
  const phone = await phoneOf(people.chen)
  const opened = phone.page.context().waitForEvent('page')
  await phone.page.evaluate(() => void window.open('/', '_blank', 'noopener'))
  // This phone is created here and not by `newPhone`, so the check after each test does not know
  // it. That is why its problems are compared at the end by hand. It shares the browser context,
  // and with it the sign-in.
  const alone = new Phone(await opened)
  await alone.isAt('/pages/tabBars/home')
  await alone.tap('服务')
  for (let press = 1; press <= 3; press += 1) await alone.back()
  await alone.open('/pages/user/setting/index')
  await alone.back()
  await alone.isAt('/pages/tabBars/home')
  expect(alone.problems).toEqual([])

  await phone.back()
  await phone.page.evaluate(() => history.back())
  // A new page of the browser starts at about:blank, so that is the entry before the app.
  await phone.page.waitForURL('about:blank')
})

test('the history entry that catches the back button is added as a finger is lifted: Firefox and Safari skip an entry added earlier', async () => {
  const phone = await newPhone()
  const isApps = () => phone.page.evaluate(() => !!history.state?.spare)
  await phone.sees('密码登录')
  // The callback looks at the history while the finger is still down; the entry must be missing
  // there and present after the drag.
  await phone.drag({ x: 180, y: 60 }, {}, async () => expect(await isApps()).toBe(false))
  expect(await isApps()).toBe(true)
})

test('the back button closes a sheet, but not a dialog that asks a question', async () => {
  const phone = await phoneOf(people.chen)
  await chooseVoucher(phone)
  await phone.tap('提交订单')
  await phone.tap('确认')
  await phone.tap('支付失败')
  await phone.sees('是否继续支付')
  await phone.back()
  // This tap can only succeed if the dialog has survived the press before it.
  await phone.tap('继续支付')

  const sheet = phone.top.getByRole('dialog', { name: '选择支付方式' })
  await sheet.waitFor()
  await phone.back()
  await sheet.waitFor({ state: 'hidden' })
  await phone.isAt('/pages/special-around/order/settlement')
  await phone.back()
  await phone.isAt('/pages/special-around/provider/detail')
})

test('the back button closes the picker of a field, and the form stays open', async () => {
  const phone = await phoneOf(people.su)
  await phone.open('/pages/user/enterprise-certification/certification')
  await phone.tap('性别')
  const sheet = phone.page.locator('.van-picker')
  await sheet.waitFor()
  await phone.back()
  await sheet.waitFor({ state: 'hidden' })
  await phone.isAt('/pages/user/enterprise-certification/certification')
})

test('the back button skips the pages that were visited in an embedded site, once that is closed', async () => {
  const phone = await phoneOf(people.chen)
  await phone.open('/pages/user/setting/license')
  await phone.open('/pages/service/parking-pay/index')
  const site = phone.top.frameLocator('iframe')
  // Each new address inside the frame adds an entry to the history that the frame shares with the
  // app. A single press after closing must still lead to the home tab, not through these two.
  for (const step of ['?one', '?two']) {
    await site.getByText('138****8002').evaluate((_, search) => location.assign(`${location.href}${search}`), step)
    await phone.rests()
  }
  await phone.top.getByLabel('返回').click()
  await phone.isAt('/pages/user/setting/license')
  await phone.back()
  await phone.isAt('/pages/tabBars/home')
})
