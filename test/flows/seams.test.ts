/*
 * Checks what happens between pages: a code shown on one person's screen or on a wall is scanned
 * by another, menu entries lead out and back, and a change of area must leave nothing behind. The
 * first test uses two browser pages, one that shows codes and one that scans them. The other two
 * stay in one app and compare its top page, its whole document or its requests before and after a
 * move.
 */
import { expect, test } from 'vitest'
import { areaIds, enterprises } from '../../sandbox/people'
import { moveTo, people, Phone, phoneOf, running, useApp } from './app'
import { newVisitor, planVisits } from './visiting'
import { inClassicHome, scanPicture } from './steps'

useApp()

const home = '/pages/tabBars/home'

// Pickup codes and asset labels are missing here, since goods.test.ts and assets.test.ts scan them.
test('each kind of QR code opens its page when it is scanned from a photo', async () => {
  const { browser, url } = running()
  const visitor = await newVisitor(browser, url)
  const holder = new Phone(visitor.page)
  // Returns a function, so that the page is opened and its code photographed only when the loop
  // reaches that entry. They share the holder's page, so preparing them all at once would make
  // them replace one another.
  const shownOn = (path: string) => async () => {
    const [stop] = await planVisits(browser, url, path)
    expect(await visitor.visit(stop)).toEqual([])
    return holder.top.getByAltText('二维码').screenshot()
  }
  const onWall = (title: string) => async () => {
    await holder.page.goto(`${url}/sandbox/codes`)
    return holder.page.getByRole('listitem').filter({ hasText: title }).locator('img').screenshot()
  }

  const phone = await inClassicHome(people.lin)
  for (const [photo, path, text] of [
    [onWall('活动签到：秋季开放周'), '/pages/discover/activity/detail', '秋季开放周'],
    [
      shownOn('/pages/enterprise/gym-reservation/detail'),
      '/pages/enterprise/gym-reservation-manage/reserve-records/detail',
      '白鹭干洗',
    ],
    [shownOn('/pages/discover/activity/enroll-customer'), '/pages/discover/activity/enroll-manager', '林可'],
    [shownOn('/pages/service/park-reservation/detail'), '/pages/service/park-reservation/write-off', '确认核销'],
    [onWall('通行申报'), '/pages/home/epidemic-situation/index', '云谷园区3号楼'],
  ] as const) {
    const buffer = await photo()
    // Starts from the home page again, since the previous scan has left the phone on the page it
    // opened.
    await phone.open(home)
    await scanPicture(phone, buffer)
    await phone.isAt(path)
    await phone.top.getByText(text).first().waitFor()
  }
  await holder.page.close()
})

test('every menu entry of "我的申请" opens a page that loads without an error, and the back key returns to the menu', async () => {
  const list = '/pages/user/my-records/index'
  const phone = await phoneOf(people.lin)
  await phone.tap('我的')
  await phone.tap('我的申请')
  await phone.isAt(list)
  // Tied to the list by its data-page, so buttons of a page opened above it are not taken for
  // entries.
  const entries = phone.page.locator(`[data-page="${list}"] .menu-rows button`)
  // An empty menu would let the loop below pass without checking anything.
  expect(await entries.count()).toBeGreaterThan(20)
  for (const entry of await entries.all()) {
    const name = await entry.innerText()
    await entry.click()
    // Excludes the list itself; otherwise the checks could run on the menu before the new page has
    // come up.
    const page = phone.top.and(phone.page.locator(`:not([data-page="${list}"])`))
    await page.waitFor()
    await expect.poll(() => page.locator('.skeleton-lines:visible, .van-loading:visible').count()).toBe(0)
    expect(await page.innerText(), name).not.toMatch(/页面内容已失效|暂无数据权限|链接无效|重试/)
    await phone.back()
    // The list has to be on top again before the next entry is clicked.
    await expect.poll(() => phone.top.getAttribute('data-page'), { message: name }).toBe(list)
  }
})

test('after the user has moved to another area, no tab shows or sends anything of the former area', async () => {
  const phone = await inClassicHome(people.lin)
  const tab = (name: string) => phone.page.getByRole('navigation').getByText(name, { exact: true }).click()
  const doorCode = () => phone.top.locator('.code-make img').first().getAttribute('src')
  await tab('发现')
  await phone.top.getByText('秋季开放周').first().waitFor()
  await tab('通行')
  const formerCode = await doorCode()
  await tab('主页')
  await moveTo(phone, '湖畔创意园')

  const sent: string[] = []
  // Attached after the move, because the move itself may rightly mention the former area. Address,
  // body and header are recorded, as an area's id can travel in any of them.
  phone.page.on('request', request => sent.push(request.url(), request.postData() ?? '', request.headers().areaid))
  await tab('发现')
  await phone.isAt('/pages/tabBars/discover')
  await phone.lacks('秋季开放周')
  await tab('通行')
  await phone.isAt('/pages/tabBars/pass')
  // The code is an image's src, which innerHTML contains and the visible text does not.
  expect(await phone.top.innerHTML()).not.toContain(formerCode)
  await tab('我')
  await phone.top.getByText(enterprises.moxi.name).waitFor()
  // textContent includes hidden elements, so remains in tabs that are not shown are found too.
  expect(await phone.page.locator('#app').textContent()).not.toContain(enterprises.yungu.name)
  // Proves that requests were recorded; with an empty list the check below would pass for nothing.
  expect(sent.join()).toContain(areaIds.hupan)
  expect(sent.join()).not.toMatch(new RegExp(`${areaIds.yungu}|${enterprises.yungu.id}`))
})
