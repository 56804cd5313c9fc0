/*
 * Walks a phone through applying for an enterprise certification and checks which enterprises the
 * form accepts. The tests tap what a user would see, while office('step', …) plays the other side
 * and approves or refuses the application that has just been sent. Outcomes build on each other
 * within a test, so an application must be sent before the office can answer it or before a second
 * one can be turned down. The last test swaps the list of enterprises for a long made-up one to
 * check its scrolling.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp } from './app'
import { agreeTo, openMe, refuseOnce, search, sentBy } from './steps'

useApp()

test('an applicant can use 访客邀请 once the office has approved the certification, without signing in again', async () => {
  const phone = await phoneOf(people.su)
  await phone.open('/pages/tabBars/service')
  await phone.tapAll('投融资', '科创信用贷', '我要咨询')
  await phone.sees('通过企业认证后才能享用此功能')
  await phone.tap('取消')
  await phone.backBy(2)
  await phone.tap('访客邀请')
  await phone.sees('通过企业认证后才能享用此功能')
  await phone.tap('去认证')
  await phone.sees('暂无相关数据')
  await phone.tap('+新增认证')

  // The departments are refused once, so 齐物数据 is chosen without one and the first 提交 stops at
  // 部门名称不能为空. Opening the field afterwards must still bring 综合部.
  await refuseOnce('/enterpriseDepartment/optionList')
  await phone.tap('选择企业')
  await phone.tap('齐物数据')
  await phone.tap('提交')
  await phone.sees('部门名称不能为空')
  await phone.tap('部门名称')
  await phone.tap('确认')
  await phone.sees('综合部')
  // Another area has other enterprises, so choosing it clears the chosen enterprise.
  await phone.tap('认证园区')
  await phone.tap('湖畔创意园')
  await phone.tap('确认')
  await phone.tap('提交')
  await phone.sees('企业信息不能为空')
  await phone.tap('认证园区')
  await phone.tap('云谷新城')
  await phone.tap('确认')
  await phone.tap('选择企业')
  await search(phone, '搜索企业', '云谷')
  await phone.tap('云谷智能科技')
  await phone.sees('产品部')
  // The space after the name is deliberate: the request checked below must carry 苏禾 without it.
  await phone.type('请输入真实姓名', '苏禾 ')
  await phone.tap('提交')
  // 提交 only raises a question. The request leaves on agreeing to it, so that is the action given
  // to sentBy.
  const sent = await sentBy(phone, '/enterpriseUser/save', () => agreeTo(phone, '确定认证云谷新城'))
  expect(sent.realName).toBe('苏禾')
  await agreeTo(phone, '已成功提交认证申请')
  await phone.isAt('/pages/tabBars/service')

  await openMe(phone)
  await phone.sees('请先绑定认证企业信息')
  await office('step', { group: '企业认证', step: '通过' })
  await phone.tap('企业认证')
  await phone.sees('已认证')
  await phone.back()
  await phone.sees('云谷智能科技')
  await phone.tapAll('服务', '访客邀请')
  await phone.isAt('/pages/pass/invite/index')
})

test('a certified user can apply to the same enterprise only once more, for the service certification', async () => {
  const phone = await phoneOf(people.lin)
  const form = '/pages/user/enterprise-certification/certification'
  await phone.open(form)
  await phone.tap('选择企业')
  await phone.tap('云谷智能科技')
  await phone.sees('已认证的企业,请不要重复认证.')
  await phone.lacks('部门名称')
  // The first press of the back key closes the list of enterprises, the second one leaves the form.
  await phone.back()
  // Without this wait, the second press could arrive while the list is still closing.
  await phone.top.getByPlaceholder('搜索企业').waitFor({ state: 'hidden' })
  await phone.back()
  await phone.isAt('/pages/tabBars/home')

  // With this parameter the form accepts the enterprise refused above as already certified, but a
  // second application is refused as already sent.
  await phone.open(`${form}?showImgeUpload=1`)
  await phone.tap('选择企业')
  await phone.tap('云谷智能科技')
  await phone.sees('产品部')
  await phone.tap('提交')
  await phone.tap('确定')
  await agreeTo(phone, '已成功提交认证申请')
  await phone.isAt('/pages/tabBars/home')
  await phone.open(`${form}?showImgeUpload=1`)
  await phone.tap('选择企业')
  await phone.tap('云谷智能科技')
  await phone.sees('已申请的企业,请不要重复申请.')
})

test('a refused user may apply again, and applications in one area do not count in another', async () => {
  const form = '/pages/user/enterprise-certification/certification'
  const phone = await phoneOf(people.lin)
  // The answer is either a department, meaning that the form accepted the enterprise, or the
  // message that turns it down.
  const ask = async (answer: string) => {
    await phone.open(form)
    await phone.tapAll('选择企业', '星野户外')
    await phone.sees(answer)
  }
  const send = async () => {
    await phone.tapAll('提交', '确定')
    await agreeTo(phone, '已成功提交认证申请')
    await phone.isAt('/pages/tabBars/home')
  }
  await ask('综合部')
  await send()
  await ask('已申请的企业,请不要重复申请.')
  await phone.backBy(2)

  await office('step', { group: '企业认证', step: '拒绝' })
  await ask('综合部')
  await send()
  await ask('已申请的企业,请不要重复申请.')
  // One step back closes the list and keeps the form, where the area can now be changed.
  await phone.back()

  await phone.tapAll('认证园区', '湖畔创意园', '确认', '选择企业', '墨溪文化')
  await phone.sees('已认证的企业,请不要重复认证.')
  // The area the form starts with counts this enterprise as certified; here it must be accepted.
  await phone.tap('云谷智能科技')
  await phone.sees('产品部')
})

test('a letter leads to its part of the long list of enterprises, and the results of a search begin at the top', async () => {
  const phone = await phoneOf(people.su)
  await phone.page.setViewportSize({ width: 360, height: 812 })
  // Ids divisible by 3 give 30 names under Y, the others 60 names under A. A jump to Y therefore
  // has to pass 60 rows, which is why more than 2000 pixels can be expected.
  const rows = Array.from({ length: 90 }, (_, id) => ({
    id,
    enterpriseName: `${id % 3 ? '安澜' : '云谷'}${id}号${id % 2 ? '' : '智能科技与信息技术服务发展有限责任公司'}`,
  }))
  await phone.page.route('**/optionListByCondition', route => {
    const { keyWord } = route.request().postDataJSON() as { keyWord: string }
    return route.fulfill({ json: { code: 200, data: rows.filter(row => row.enterpriseName.includes(keyWord)) } })
  })
  await phone.open('/pages/user/enterprise-certification/certification')
  await phone.tap('选择企业')
  await phone.top.locator('.van-index-bar__index', { hasText: 'Y' }).click()
  const scrolled = () => phone.top.locator('.choose-enterprise .list').evaluate(list => list.scrollTop)
  await expect.poll(scrolled).toBeGreaterThan(2000)
  await expect.poll(() => phone.top.locator('.van-index-bar__index--active').textContent()).toBe('Y')
  await search(phone, '搜索企业', '安澜')
  // The position is read once, so the old rows must have gone first.
  await phone.lacks('云谷0号')
  expect(await scrolled()).toBe(0)
})
