import { expect, test } from 'vitest'
import { people, phoneOf, useApp } from './app'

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

test('where not even the sign-in page comes, the logo stays and a tap tries again', async () => {
  const phone = await phoneOf(people.lin)
  const { page } = phone
  await phone.rests()
  await page.route('**/login-*.js', route => route.abort())
  await page.evaluate(() => [localStorage, sessionStorage].forEach(storage => storage.clear()))
  await page.goto('about:blank')
  await page.goBack()
  await page.getByText('页面加载失败，请检查网络后重试').waitFor()
  await page.getByLabel('Kestrine+').waitFor()
  await page.unrouteAll()
  await page.touchscreen.tap(180, 400)
  await phone.isAt('/pages/login/login/index')
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])
})
