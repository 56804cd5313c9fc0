import { expect, test } from 'vitest'
import { moveTo, office, people, phoneOf, useApp, type Phone } from './app'

useApp()

test('a page whose code could not be fetched opens once the network is back', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/user/attendance/records')
  await phone.sees('正常')
  await phone.page.context().setOffline(true)
  await phone.tap('正常')
  await phone.sees('页面加载失败')
  await phone.page.context().setOffline(false)
  await phone.tap('正常')
  await phone.isAt('/pages/user/attendance/detail')
  await phone.sees('打卡状态')
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})

test('pictures that fail at the very start leave no broken sign on the home tab', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.route('**/static/**', route => route.abort())
  // The first picture takes its time, as on a slow phone.
  await phone.page.addInitScript(() => (window.requestAnimationFrame = next => window.setTimeout(next, 300)))
  await phone.reload()
  await phone.isAt('/pages/tabBars/home')
  await phone.top.locator('img[data-failed]').first().waitFor()
  const broken = () =>
    phone.top
      .locator('img:not([data-failed])')
      .evaluateAll((all: HTMLImageElement[]) => all.filter(one => one.complete && !one.naturalWidth).length)
  await expect.poll(broken, { timeout: 10_000 }).toBe(0)
  await phone.page.unrouteAll()
  await phone.rests()
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})

test('a tab of the portal whose code does not come says so, and comes with the next try', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.route('**/ReplaceMall*.js', route => route.abort())
  await phone.reload()
  await phone.tap('商城')
  await phone.sees('页面加载失败，请检查网络后重试')
  await phone.page.unrouteAll()
  await phone.tap('重新加载')
  await phone.top.locator('.mall-bar').waitFor()
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})

const lostStart = '页面加载失败，请检查网络后点击屏幕重试'

/** Where somebody is when the app starts again. */
const onTab = (tab: string, page?: string) => async (phone: Phone) => {
  await moveTo(phone, '云谷园区')
  await phone.tap(tab)
  if (page) await phone.open(page)
}
const signedOut = (launchPage: string) => async (phone: Phone) => {
  await phone.rests()
  await office('switch', { name: 'launchPage', value: launchPage })
  await phone.page.evaluate(() => [localStorage, sessionStorage].forEach(storage => storage.clear()))
  await phone.page.goto('about:blank')
}

test.each([
  ['the sign-in page', /\/login-.*js/, signedOut('none'), '/pages/login/login/index'],
  [
    'neither advertisement nor sign-in page',
    /\/(login|guide)-.*js/,
    signedOut('pictures'),
    '/pages/tabBars/guide/guide',
  ],
  ['a tab', /\/pass-.*js/, onTab('通行'), '/pages/tabBars/pass'],
  ['the tab below a page', /\/user-.*js/, onTab('我', '/pages/user/setting/index'), '/pages/user/setting/index'],
  ['the very first script', /\/start-.*js/, onTab('服务'), '/pages/tabBars/service'],
  ['the first styles', /\/start-.*css/, onTab('发现'), '/pages/tabBars/discover'],
])('a start that lacks %s keeps the logo, and a tap tries again', async (_name, file, leave, goal) => {
  const phone = await phoneOf(people.lin)
  const { page } = phone
  const start = () => (page.url() === 'about:blank' ? page.goBack() : phone.reload())
  await leave(phone)
  await phone.rests()
  await page.route(file, route => route.abort())
  await start()
  await phone.sees(lostStart)
  await Promise.all([page.waitForEvent('load'), page.touchscreen.tap(180, 300)])
  await phone.sees(lostStart)
  await page.getByLabel('Kestrine+').waitFor()
  await page.unrouteAll()
  await page.touchscreen.tap(180, 600)
  await phone.isAt(goal)
  expect(await page.getByText(lostStart).count()).toBe(0)
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})
