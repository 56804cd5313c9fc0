/*
 * Checks the home tab and what the user reaches from it: its sections, the tab bar of each area, a
 * banner that leads into another area, and the sign-in by QR code. Faults set through `office`
 * make single operations fail, so that the tests can tell whether the rest of the page survives.
 */
import { expect, test } from 'vitest'
import { moveTo, office, people, phoneOf, useApp } from './app'
import { agreeTo, inClassicHome, scan } from './steps'

useApp()

test('the home tab shows the sections of the area even if one of them does not load', async () => {
  const phone = await phoneOf(people.chen)
  await office('fault', { operation: 'POST /activity/list', code: 50003, msg: '活动暂时看不到' })
  await moveTo(phone, '云谷园区')
  for (const text of ['通行码', '访客邀请', '新闻动态', '最热', /条更新/]) await phone.sees(text)
  await office('fault', { operation: 'POST /activity/list' })

  await phone.tap('下一条')
  await phone.sees(/消防演练/)
  await phone.tap('全部服务')
  await phone.isAt('/pages/tabBars/service')
  await phone.sees('空间预约')
})

test('the tab bar changes with the area, and stays as it is when the switch to another area fails', async () => {
  const phone = await phoneOf(people.chen)
  // `tabs` is a function so that each poll reads the bar again. The expected arrays have one
  // element, so a second bar left over from the previous area would fail the test as well.
  const tabs = () => phone.top.getByRole('navigation').filter({ hasText: '主页' }).allInnerTexts()
  const classic = [expect.stringContaining('通行')]
  const portal = [expect.stringContaining('圈子')]
  await expect.poll(tabs).toEqual(portal)
  await moveTo(phone, '湖畔创意园')
  await expect.poll(tabs).toEqual(classic)
  await moveTo(phone, '云谷新城')
  await expect.poll(tabs).toEqual(portal)
  await moveTo(phone, '云谷园区')
  await expect.poll(tabs).toEqual(classic)

  await office('fault', {
    operation: 'GET /enterpriseUser/managerAndAuthenticateByVersion',
    code: 50003,
    msg: '请稍后',
  })
  await phone.tap('切换园区')
  await phone.tap('云谷新城')
  // The message joins the text of the fault with the name of the area that the user is still in.
  await agreeTo(phone, '请稍后，您仍在云谷园区')
  await office('fault', { operation: 'GET /enterpriseUser/managerAndAuthenticateByVersion' })
  await phone.back()
  await phone.isAt('/pages/tabBars/home')
  expect(phone.page.url(), 'where a reload would lead').toContain('#/pages/tabBars/home')
  await expect.poll(tabs).toEqual(classic)
})

test('a banner of the classic home moves the user to the area with the portal, and opens the goods there', async () => {
  const phone = await inClassicHome(people.chen)
  // Start the app here: otherwise the home page would already know the portal's tabs.
  await phone.reload()
  await phone.isAt('/pages/tabBars/home')
  // Tap the third banner wherever it is, since the banners move by themselves.
  await phone.top.locator('.swiper .van-swipe-item').nth(2).dispatchEvent('click')
  await phone.isAt('/pages/special-mall/shopping-cart/detail')
  await phone.sees('手冲咖啡豆 埃塞俄比亚')
})

test('scanning the QR code that hangs at an activity registers the user as present, but only once', async () => {
  const phone = await phoneOf(people.chen)
  const wall = await phone.page.context().newPage()
  // The path is resolved against the phone's own address, so the page with the codes comes from
  // the same server. It opens in a second page, which leaves the app on the phone where it was.
  await wall.goto(new URL('/sandbox/codes', phone.page.url()).href)
  const code = await wall.getByRole('listitem').filter({ hasText: '活动签到：秋季开放周' }).locator('code').innerText()
  await wall.close()

  // The wait for the answer and the scan start together, because an answer that came before the
  // wait would be lost. The first scan must return 1; for the second, the message on the screen
  // decides.
  const signIn = async () => {
    const [answer] = await Promise.all([phone.page.waitForResponse(/activitySign\/save/), scan(phone, code)])
    return (await answer.json()) as { data: number }
  }
  expect(await signIn()).toMatchObject({ data: 1 })
  await phone.sees('签到成功')
  await phone.isAt('/pages/discover/activity/detail')
  await phone.open('/pages/tabBars/home')
  await signIn()
  await phone.sees('您已经签到过了，无需重复签到！')
})
