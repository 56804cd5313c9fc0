/*
 * Tests the service tab: consultations with a rating, invitations of visitors, two embedded sites,
 * and a notice before an application. Each test signs in and opens an entry of the tab; replies of
 * the staff come through `office`, and single failures through `refuseOnce`. Request bodies are
 * compared where the page shows too little of what it sends. Shared links are fetched outside the
 * phone, so their pages have to work without a sign-in.
 */
import { expect, test } from 'vitest'
import { office, people, phoneOf, tapEntry, useApp, type Phone } from './app'
import { agreeTo, refuseOnce, sentBy, sharedLink } from './steps'

useApp()

async function atServices(person = people.lin) {
  const phone = await phoneOf(person)
  await phone.tap('服务')
  return phone
}

/** Shares the page on top. Returns the web page that the link shows to somebody without the app. */
const sharedPage = async (phone: Phone) => (await fetch(await sharedLink(phone))).text()

test('the office answers a consultation about financing, and the user can rate it only once', async () => {
  const phone = await atServices()
  await phone.tap('投融资')
  await phone.isAt('/pages/service/optional-page/list-menu')
  await phone.tap('科创信用贷')
  await phone.sees('办理流程')
  expect(await sharedPage(phone)).toContain('办理流程')
  await phone.tap('我要咨询')
  await phone.isAt('/pages/service/optional-form/financing-service')
  await phone.tap('企业区域选择')
  await phone.tap('澳门')
  await phone.tap('确认')
  await phone.tap('提交')
  await phone.sees('项目简介不能为空')
  await phone.type('请输入联系电话', '13900001111')
  await phone.type('请输入融资金额', '500')
  await phone.type('请输入融资方式', '股权融资')
  await phone.type('请输入项目简介', '新能源项目')
  await refuseOnce('/areaServing/save', '系统繁忙')
  await phone.tap('提交')
  await phone.sees('系统繁忙')
  // The same form is sent again after the refusal, so the typed values must have survived. The
  // three fields are joined into one note, in which 500 becomes 500万元 and `//` separates the
  // parts.
  expect(await sentBy(phone, '/areaServing/save', () => phone.tap('提交'))).toMatchObject({
    note: '1.拟融资金额:500万元；//2.意向融资方式:股权融资；//3.项目简介:新能源项目。',
    serviceType: '10',
    serviceName: '投融资服务',
    regionType: 2,
    phone: '13900001111',
    managerPhone: people.zhou.phone,
  })
  // The locator is evaluated anew at each use, so it also finds the card after the list has
  // reloaded.
  const record = phone.card('新能源项目')
  await record.getByText('已提交').waitFor()

  await office('step', { group: '服务咨询', step: '答复', text: '下周二安排路演' })
  await phone.back()
  await phone.isAt('/pages/service/optional-page/list-menu-detail')
  await phone.tap('我要咨询')
  // Only the names of the services fail to load. The record and its answer must show all the same,
  // and pulling down fetches the name.
  await refuseOnce('/dictionary/getListByParentCode')
  await phone.tap('申请记录')
  await phone.sees('下周二安排路演')
  await phone.sees('服务名称加载失败，点击重试')
  await phone.pullDown()
  await record.getByText('投融资服务').waitFor()

  const comment = phone.top.getByPlaceholder('您的评价会让我们的服务做的更好~')
  await phone.tap('评价')
  // Text for one record that is then cancelled; the dialog must not offer it again for the next.
  await comment.fill('写给另一条的')
  await phone.tap('取消')
  await record.getByRole('button', { name: '评价' }).click()
  await expect.poll(() => comment.inputValue()).toBe('')
  // Counted from zero, so the fourth choice, which gives 4分.
  await phone.top.locator('.popup-card').getByRole('radio').nth(3).click()
  await comment.fill('回复很快')
  await refuseOnce('/areaServing/updateRate', '请稍后再评')
  await phone.tap('确认')
  await phone.sees('请稍后再评')
  await phone.tap('确认')
  await phone.sees('评分成功:4分')
  await record.getByText('回复很快').waitFor()
  // With a rating, the card has no button left, and so no way to rate twice.
  await expect.poll(() => record.getByRole('button').count()).toBe(0)
})

test('the pass of an invited visitor is valid until the office voids it, and the invitation form is empty again after it was sent', async () => {
  const phone = await atServices()
  await phone.tap('来访预约')
  await phone.type('请输入访客姓名', '白露')
  await phone.type('请填写访客电话', '13712340000')
  await phone.tap('请选择到访时间')
  await phone.tap('确认')
  // Raises the number of visitors from 1 to 2, as the request shows; after sending, the field must
  // be back at 1.
  await phone.top.locator('.van-stepper__plus').click()
  expect(await sentBy(phone, '/smartVisitorInvitation/save', () => phone.tap('提交'))).toMatchObject({
    realName: '林可',
    visitorNumber: 2,
    visitReason: 1,
    mayVisitTime: expect.stringMatching(/^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d$/),
  })
  await phone.top.getByAltText('访客码', { exact: true }).waitFor()
  expect(await sharedPage(phone)).toContain('白露')

  await phone.back()
  const name = phone.top.getByPlaceholder('请输入访客姓名')
  await expect.poll(() => name.inputValue()).toBe('')
  await expect.poll(() => phone.top.getByRole('spinbutton').inputValue()).toBe('1')
  // Emptying the form must not count as an input that leaves required fields blank, or errors
  // would greet the user on return.
  await expect.poll(() => phone.top.locator('.van-field__error-message').count()).toBe(0)

  // The order matters: the arrival is registered while the pass is valid, and the voided pass
  // still shows when the visitor came.
  await office('step', { group: '访客邀约', step: '登记到访' })
  await office('step', { group: '访客邀约', step: '作废' })
  await phone.tap('邀约记录')
  await phone.tap('白露')
  await phone.isAt('/pages/service/visitor-invitation/detail')
  await phone.sees('实际到访时间')
  await phone.top.getByAltText('访客码已过期').waitFor()
})

test('the parking and canteen sites recognise the user by the link, and refuse a forged link', async () => {
  const phone = await atServices(people.chen)
  const site = phone.top.frameLocator('iframe')
  for (const [entry, route, button, message] of [
    ['停车缴费', '/pages/service/parking-pay/index', '查询待缴费用', '{"msg":"暂无待缴的停车费"}'],
    ['智慧食堂', '/pages/service/intelligent-restaurant/vardo-restaurant', '查询餐卡余额', '餐卡余额 126.50 元'],
  ]) {
    await tapEntry(phone, entry, route)
    await site.getByText('138****8002').waitFor()
    // The origin is the text `null` when a frame is sandboxed without a right to its own origin.
    // The site then cannot read the storage of the app.
    expect(await site.locator('body').evaluate(() => origin), 'reach of a site at the address of the app').toBe('null')
    const link = await phone.top.locator('iframe').getAttribute('src')
    // `$&` stands for the matched text, so a 0 lands right after the first parameter found:
    // `token=ab` becomes `token=0ab`.
    expect(await (await fetch(link!.replace(/(token|pasDes)=/, '$&0'))).text()).toContain('身份校验失败')
    await site.getByText(button).click()
    await agreeTo(phone, message)
    await phone.back()
    await phone.isAt('/pages/tabBars/home')
  }
})

test('申请入驻 first shows a notice, and opens only after a tap on 我已了解', async () => {
  const phone = await atServices()
  // Waits for the visit record of 入驻指南, so that it cannot be mistaken for that of 申请入驻 below.
  await sentBy(phone, '/appVisitRecords/save', () => phone.tap('入驻指南'))
  await phone.isAt('/pages/service/node-menu/submenu')
  await phone.tap('申请入驻')
  await phone.sees('申请前请您先了解入驻条件、收费标准后再申请入驻')
  // The visit is recorded on this tap, after the notice has been accepted.
  const visit = await sentBy(phone, '/appVisitRecords/save', () => phone.tap('我已了解'))
  expect(visit).toMatchObject({ menuName: '申请入驻' })
})
