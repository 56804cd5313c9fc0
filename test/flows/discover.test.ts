/*
 * Checks the tab 发现: signing up for an activity, registering presence there, reading about the
 * group, finding enterprises and remembering the last tab. The first test needs two phones,
 * because the code that the guest's phone receives is scanned by the manager's, and the result has
 * to come back to the guest. Where a request's content matters, it is caught while the tap that
 * causes it runs.
 */
import { expect, test } from 'vitest'
import { moveTo, people, phoneOf, useApp } from './app'
import { agreeTo, atService, pick, refuseOnce, scan, sentBy } from './steps'

useApp()

const signInPage = '/pages/discover/activity/enroll-manager'

test('a user signs up for an activity, and a manager can register their presence only once', async () => {
  const guest = await atService(people.chen, '发现', '/pages/tabBars/discover')
  await guest.tap('新城创客市集')
  await guest.isAt('/pages/discover/activity/detail')
  await guest.tap('点赞')
  await guest.top.getByRole('button', { name: '点赞', pressed: true }).waitFor()
  await guest.tap('立即报名')
  await guest.isAt('/pages/discover/activity/sign-up')
  await guest.type('请输入拟参与人数', '101')
  await guest.tap('报名信息')
  await guest.sees('拟参与人数不能大于100')
  // 101 is refused with a message, whereas 0 is corrected: the request below carries 1.
  await guest.type('请输入拟参与人数', '0')
  const sent = await sentBy(guest, 'participate/save', () => guest.tap('提交'))
  expect(sent).toMatchObject({ userName: '陈屿', peopleNum: 1, enterpriseName: '云谷智能科技' })
  await agreeTo(guest, '报名成功，请准时参加活动')
  await guest.lacks('立即报名')

  await guest.back()
  await guest.card('新城创客市集').getByText('已报名', { exact: true }).waitFor()
  await guest.tap('活动历史')
  await guest.isAt('/pages/discover/activity/records')
  // The clock has to be replaced before the page with the code opens, so that the timers started
  // there can be moved forward later.
  await guest.page.clock.install()
  const shown = guest.page.waitForResponse(/participate\/findById/)
  await guest.top.getByText('新城创客市集').click()
  // The text of the code comes from the answer that the page itself received, so the manager scans
  // what the guest is shown.
  const { data } = (await (await shown).json()) as { data: { signQrcode: string } }
  await guest.top.getByAltText('二维码').waitFor()

  const manager = await phoneOf(people.lin)
  const confirm = async () => {
    await manager.sees('陈屿')
    await manager.top.getByRole('button', { name: '确认签到' }).click()
    await agreeTo(manager, '确认用户陈屿签到吗?')
  }
  await scan(manager, data.signQrcode, signInPage)
  // Refused once, the manager stays on the page, and the same confirmation can be given again.
  await refuseOnce('POST /activitySign/save', '请稍后再签', 50003)
  await confirm()
  await manager.sees('请稍后再签')
  await confirm()
  await agreeTo(manager, '用户陈屿已成功签到')
  await manager.isAt('/pages/tabBars/home')
  // The same code is scanned a second time. It still opens the page, and the repetition is
  // reported only after confirming.
  await scan(manager, data.signQrcode, signInPage)
  await confirm()
  await manager.sees('用户陈屿已经签到过了，无需重复签到！')

  // These are five minutes. The guest touches nothing, so the page has to notice the registration
  // by itself.
  await guest.page.clock.fastForward(300_000)
  await guest.top.getByText('已签到').waitFor()
  await guest.back()
  await guest.card('新城创客市集').getByText('签到详情').click()
  await guest.isAt('/pages/discover/activity/enroll-records')
  await guest.sees('签到时间')
})

test('a sign-up for an activity uses the name that the user has in the chosen enterprise', async () => {
  const phone = await atService(people.lin, '发现', '/pages/tabBars/discover')
  await phone.tap('新城创客市集')
  await phone.tap('立即报名')
  await phone.type('请输入姓名', '林小可')
  await pick(phone, '公司', '山岚设计')
  const sent = await sentBy(phone, 'participate/save', () => phone.tap('提交'))
  // Choosing 山岚设计 after typing replaces 林小可 with 林可, the name held there.
  expect(sent).toMatchObject({ userName: '林可', enterpriseName: '山岚设计', enterpriseId: expect.any(String) })
})

test('a user without a certification cannot sign up for an activity, but can read 走进集团 and find an enterprise', async () => {
  const phone = await atService(people.su, '发现', '/pages/tabBars/discover')
  await phone.tap('草坪电影夜')
  await phone.tap('立即报名')
  await phone.sees('通过企业认证后才能享用此功能')
  await phone.tap('取消')
  await phone.back()

  await phone.tap('资讯')
  await phone.tap('走进集团')
  await phone.top.frameLocator('iframe').getByRole('heading', { name: '云谷集团' }).waitFor()
  await phone.tap('企业墙')
  // The frame must be gone before typing, which shows that the tab has really changed.
  await phone.top.locator('iframe').waitFor({ state: 'detached' })
  await phone.type('搜索企业名称', '青禾')
  await phone.tap('搜索')
  // An enterprise that does not match has to disappear first, so the next tap falls on the search
  // results.
  await phone.top.getByText('山岚设计').waitFor({ state: 'hidden' })
  await phone.tap('青禾生物')
  await phone.isAt('/pages/discover/enterprise-wall/detail')
  for (const text of ['民营企业', '专精特新企业', '生物医药']) await phone.sees(text)
})

test('a link of the home tab opens 发现 at 活动 once; the next tap on 发现 opens the tab used last', async () => {
  const phone = await phoneOf(people.chen)
  const current = () => phone.top.locator('header').getByRole('tab', { selected: true }).innerText()
  await moveTo(phone, '云谷园区')
  await phone.tapAll('发现', '企业墙', '主页')
  // This link must show 活动 although 企业墙 was used last. Its effect ends there: after 资讯 and a visit
  // to the home tab, 发现 opens at 资讯 again.
  await phone.top.getByText('全部', { exact: true }).first().click()
  await phone.isAt('/pages/tabBars/discover')
  await expect.poll(current).toBe('活动')
  await phone.tapAll('资讯', '主页', '发现')
  await phone.isAt('/pages/tabBars/discover')
  await expect.poll(current).toBe('资讯')
})
