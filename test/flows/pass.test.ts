/*
 * Drives the door code and the visitor invitations through the user interface, from getting a new
 * code to a visitor's pass at the gate. Most cases start with `openPass`, which signs in and opens
 * the tab; the others reach the same page from the portal or open the invitation form directly.
 * The steps depend on the order of pages in the history, because several checks are about where
 * the back key leads.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { agreeTo, inClassicHome } from './steps'

useApp()

const pass = '/pages/tabBars/pass'

/** Signs in as this person, and opens the tab 通行 in an area where visitors are invited through the door system. */
async function openPass(person: { phone: string }): Promise<Phone> {
  const phone = await inClassicHome(person)
  await phone.tap('通行')
  await phone.isAt(pass)
  return phone
}

/**
 * Without an option, this confirms whatever the picker has preselected.
 */
const choose = async (phone: Phone, field: string, option?: string) => {
  await phone.tap(field)
  if (option) await phone.tap(option)
  await phone.tap('确认')
}

test('the user can get a new door code, and still sees the last one without network', async () => {
  const phone = await openPass(people.lin)
  await phone.sees('云谷智能科技')
  const code = phone.top.getByAltText('门禁二维码')
  // Reads the attribute afresh at each call, so that the test can poll until the picture changes.
  const drawn = () => code.getAttribute('src')
  const first = await drawn()
  await phone.tap('点击刷新')
  await expect.poll(drawn).not.toBe(first)

  const last = await drawn()
  await phone.open('/pages/pass/invite/records')
  await phone.rests()
  await phone.page.context().setOffline(true)
  // Start listening before going back, or the failure could come before anyone waits for it. The
  // `rests` above matters too: a request of the records page that was still running would fail and
  // be taken for the one meant here. Awaiting the failure ensures that the code is compared after
  // an attempt to load has failed, not before.
  const lostRequest = phone.page.waitForEvent('requestfailed')
  await phone.back()
  await lostRequest
  await phone.isAt(pass)
  expect(await drawn()).toBe(last)
  // Ignore the errors in the console: the browser itself reports lost requests there.
  phone.problems.length = 0
})

test('a user can invite a visitor, whose pass then opens the gate', async () => {
  const phone = await openPass(people.lin)
  await phone.tap('立即邀请')
  await phone.type('请输入访客姓名', '秦')
  await phone.type('请输入访客电话', '12345')
  await phone.tap('提交')
  for (const fault of ['请输入姓名', '联系电话格式不正确', '请选择截至时间']) await phone.sees(fault)

  await phone.type('请输入访客姓名', '秦朗')
  await phone.type('请输入访客电话', '13912345678')
  await choose(phone, '截止时间', String(new Date().getFullYear() + 1))
  // Choosing the visit time after the end time is expected to clear the end time. That is why the
  // next submit asks for it again, and why it is chosen a second time.
  await choose(phone, '到访时间')
  await phone.tap('提交')
  await phone.sees('请选择截至时间')
  await choose(phone, '截止时间')

  await choose(phone, '企业名称', '山岚设计')
  await phone.tap('提交')
  await phone.sees('山岚设计还没有开通访客门禁')
  await choose(phone, '企业名称', '云谷智能科技')
  await phone.tap('提交')

  await phone.isAt('/pages/pass/invite/records')
  await phone.tap('访客：秦朗')
  await phone.top.getByAltText('访客码').waitFor()
  await office('step', { group: '访客闸机', step: '放行' })
  // Two steps lead from the visitor's code over the records to the tab, so the submitted form must
  // no longer lie between them.
  await phone.backBy(2)
  await phone.isAt(pass)
})

test('a user who may not use the door code or invite visitors is told so', async () => {
  const guest = await openPass(people.su)
  await guest.sees('完成企业认证才能使用')
  const designer = await openPass(people.jiang)
  await designer.tap('立即邀请')
  await agreeTo(designer, '无邀请权限,请联系我们获得权限.')
  await designer.open('/pages/tabBars/service')
  await designer.tap('访客邀请')
  await designer.isAt('/pages/pass/invite/index')
  await designer.tap('邀请记录')
  await designer.isAt('/pages/pass/invite/records')
})

test('the portal opens the door code like any page: the back key returns from it, and the home tab leads home', async () => {
  const phone = await phoneOf(people.lin)
  const isOnPortalTab = (name: string) => phone.top.locator('.tab-bar [aria-current]', { hasText: name }).waitFor()
  const openCode = async () => {
    await phone.tap('通行码')
    await phone.isAt(pass)
  }
  await phone.tap('服务')
  await openCode()
  // The back key must lead to the portal tab from which the code was opened, not just to the home
  // page. The same is checked below for the button 返回, with another tab.
  await phone.back()
  await phone.isAt('/pages/tabBars/home')
  await isOnPortalTab('服务')

  await phone.tap('我的')
  await openCode()
  await phone.top.getByRole('button', { name: '返回' }).click()
  await phone.isAt('/pages/tabBars/home')
  await isOnPortalTab('我的')

  await openCode()
  await phone.tap('主页')
  await phone.isAt('/pages/tabBars/home')
  await isOnPortalTab('主页')
  // The hint about leaving the app shows that the page with the code no longer lies below the home
  // tab.
  await phone.back()
  await phone.sees('再按一次退出应用')
})

test('the keyboard for number plates does not cover its field on a small screen', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.setViewportSize({ width: 320, height: 480 })
  await phone.open('/pages/pass/invite/index')
  const field = phone.top.getByPlaceholder('请输入访客车牌号')
  await field.click()
  const keys = phone.top.locator('.van-popup', { hasText: '京' })
  // Let the keys finish sliding in. While they are still on their way up, the gap would be large
  // enough to pass too early.
  await phone.page.waitForTimeout(400)
  // The distance from the top of the field to the top of the keys. With the field at 200 and the
  // keys at 250 it is 50, which passes; a negative value means that the keys begin above the
  // field.
  const gap = async () => (await keys.boundingBox())!.y - (await field.boundingBox())!.y
  await expect.poll(gap).toBeGreaterThan(20)
})
