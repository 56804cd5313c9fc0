import { expect, test } from 'vitest'
import { moveTo, office, people, phoneOf, useApp, type Phone } from './app'
import { scan } from './steps'

useApp()

async function openDiscover(phone: Phone) {
  await phone.tap('服务')
  await phone.tap('发现')
  await phone.isAt('/pages/tabBars/discover')
}

const signInPage = '/pages/discover/activity/enroll-manager'

test('somebody signs up for an activity and shows his code, and the manager signs him in once', async () => {
  const guest = await phoneOf(people.chen)
  await openDiscover(guest)
  await guest.tap('新城创客市集')
  await guest.isAt('/pages/discover/activity/detail')
  await guest.tap('点赞')
  await guest.top.getByRole('button', { name: '点赞', pressed: true }).waitFor()
  await guest.tap('立即报名')
  await guest.isAt('/pages/discover/activity/sign-up')
  for (const count of ['101', '07']) {
    await guest.type('请输入拟参与人数', count)
    await guest.tap('报名信息')
    await guest.sees('拟参与人数不能大于100')
  }
  await guest.type('请输入拟参与人数', '0')
  const sent = guest.page.waitForRequest(/participate\/save/)
  await guest.tap('提交')
  expect((await sent).postDataJSON()).toMatchObject({ userName: '陈屿', peopleNum: 1, enterpriseName: '云谷智能科技' })
  await guest.sees('报名成功，请准时参加活动')
  await guest.tap('确定')
  await expect.poll(() => guest.top.getByText('立即报名').count()).toBe(0)

  await guest.back()
  await guest.tap('活动历史')
  await guest.isAt('/pages/discover/activity/records')
  await guest.page.clock.install()
  const shown = guest.page.waitForResponse(/participate\/findById/)
  await guest.top.getByText('新城创客市集').click()
  const { data } = (await (await shown).json()) as { data: { signQrcode: string } }
  await guest.top.getByAltText('二维码').waitFor()

  const manager = await phoneOf(people.lin)
  const confirm = async () => {
    await manager.sees('陈屿')
    await manager.top.getByRole('button', { name: '确认签到' }).click()
    await manager.sees('确认用户陈屿签到吗?')
    await manager.tap('确定')
  }
  await scan(manager, data.signQrcode, signInPage)
  await office('fault', { operation: 'POST /activitySign/save', code: 50003, msg: '请稍后再签', times: 1 })
  await confirm()
  await manager.sees('请稍后再签')
  await confirm()
  await manager.sees('用户陈屿已成功签到')
  await manager.tap('确定')
  await manager.isAt('/pages/tabBars/home')
  await scan(manager, data.signQrcode, signInPage)
  await confirm()
  await manager.sees('您已经签到过了，无需重复签到！')

  await guest.page.clock.fastForward(300_000)
  await guest.top.getByText('已签到').waitFor()
  await guest.back()
  await guest.top.getByText('签到详情').first().click()
  await guest.isAt('/pages/discover/activity/enroll-records')
  await guest.sees('签到时间')
})

test('a visitor meets the certification gate, reads the group page and finds an enterprise', async () => {
  const phone = await phoneOf(people.su)
  await openDiscover(phone)
  await phone.tap('草坪电影夜')
  await phone.tap('立即报名')
  await phone.sees('通过企业认证后才能享用此功能')
  await phone.tap('取消')
  await phone.back()

  await phone.tap('资讯')
  await phone.tap('走进集团')
  await phone.top.frameLocator('iframe').getByRole('heading', { name: '云谷集团' }).waitFor()
  await phone.tap('企业墙')
  await phone.top.locator('iframe').waitFor({ state: 'detached' })
  await phone.type('搜索企业名称', '青禾')
  await phone.tap('搜索')
  await phone.top.getByText('山岚设计').waitFor({ state: 'hidden' })
  await phone.tap('青禾生物')
  await phone.isAt('/pages/discover/enterprise-wall/detail')
  for (const text of ['民营企业', '专精特新企业', '生物医药']) await phone.sees(text)
})

test('the home tab leads to the activities for one visit', async () => {
  const phone = await phoneOf(people.chen)
  const current = () => phone.top.locator('header').getByRole('tab', { selected: true }).innerText()
  await moveTo(phone, '云谷园区')
  for (const text of ['发现', '企业墙', '主页']) await phone.tap(text)
  await phone.top.getByText('全部', { exact: true }).first().click()
  await phone.isAt('/pages/tabBars/discover')
  await expect.poll(current).toBe('活动')
  for (const text of ['资讯', '主页', '发现']) await phone.tap(text)
  await phone.isAt('/pages/tabBars/discover')
  await expect.poll(current).toBe('资讯')
})
