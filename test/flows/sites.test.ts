/*
 * Follows an outside site that lies over the app on a phone, and checks when it shows and what is
 * left after it closes. `seesSite` waits for the site and returns it, while polling `site` for
 * undefined proves that it is out of the way.
 */
import { expect, test } from 'vitest'
import { people, signIn, tapEntry, useApp } from './app'
import { phoneWithSites } from './playedSites'
import { agreeTo } from './steps'

useApp()

test('on a phone, an outside site covers the app, except while the app shows a dialog or another page', async () => {
  const { phone, start, site, seesSite, leaveSite, siteEnds, tapHome } = await phoneWithSites()
  await start()
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.chen.phone)
  await phone.isAt('/pages/tabBars/home')
  await phone.tap('服务')
  await tapEntry(phone, '停车缴费', '/pages/service/parking-pay/index')
  const parking = await seesSite()
  expect(parking.look).toMatchObject({
    title: '停车缴费',
    headers: { 'User-Agent': await phone.page.evaluate('navigator.userAgent') },
  })
  await parking.site.getByText('138****8002').waitFor()
  await parking.site.getByText('查询待缴费用').click()
  await phone.sees('{"msg":"暂无待缴的停车费"}')
  await expect.poll(site).toBeUndefined()
  await agreeTo(phone, '{"msg":"暂无待缴的停车费"}')
  // `toBe` demands the very same object: the site was only hidden behind the dialog, not opened
  // anew.
  expect(await seesSite()).toBe(parking)

  await phone.open('/pages/user/setting/license')
  await expect.poll(site).toBeUndefined()
  await phone.back()
  expect(await seesSite()).toBe(parking)
  await leaveSite()
  await phone.isAt('/pages/tabBars/home')

  await phone.open('/pages/web-page/open-web')
  await seesSite()
  await phone.open('/pages/user/setting/license')
  await expect.poll(site).toBeUndefined()
  // The site ends while another page lies above it. That page must stay, and going back must then
  // lead home instead of to the ended site.
  await siteEnds()
  await phone.isAt('/pages/user/setting/license')
  await phone.back()
  await phone.isAt('/pages/tabBars/home')

  await phone.open('/pages/web-page/open-web')
  await seesSite()
  await tapHome()
  await phone.isAt('/pages/tabBars/home')
  await expect.poll(site).toBeUndefined()
})
