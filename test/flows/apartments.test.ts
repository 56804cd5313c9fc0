/*
 * Plays the apartment service from a tenant's side: binding leases, paying bills, asking for
 * invoices and applying to end a lease. Tests open the service as a sample tenant and go through
 * its menu, while `office` plays the backend's part by slowing an answer, handling an application
 * or ending a lease. Besides the pages, they check the requests sent, the charges made and what
 * the browser keeps for the next user.
 */
import { format, subMonths } from 'date-fns'
import { expect, test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { toFen } from '@/common/money'
import { office, people, phoneOf, sentTo, signIn, tapEntry, useApp, type Phone } from './app'
import { agreeTo, atService, openService, refuseOnce, sentBy, timesCharged } from './steps'

useApp()

/**
 * Not for a test that must change a lease before the service is opened; the last one therefore
 * signs in and opens the service in separate steps.
 */
const atApartments = (person: { phone: string }) => atService(person, '公寓缴费', '/pages/service/apartment-bind/index')

/**
 * Submits without waiting for a result, since callers expect different ones: a refusal, or a move
 * to another page.
 */
async function bind(
  phone: Phone,
  { name, phone: number }: { name: string; phone: string },
  idCard: string,
  room: string,
) {
  await phone.type('请输入真实姓名', name)
  await phone.type('请输入手机号码', number)
  await phone.type('请输入证件号码', idCard)
  await phone.type('请输入房屋号码', room)
  await phone.tap('提交')
}

test('a tenant binds a lease and sees its bills; once no lease is left, the app leads back to the service tab', async () => {
  const phone = await atApartments(people.jiang)
  await phone.tap('提交')
  await phone.sees('房屋号码不能为空')
  await bind(phone, people.jiang, '440402199004090035', '1206')
  await phone.sees('未查询到租约')
  // The other fields keep what `bind` typed. The leading space is deliberate: the lease of room
  // 201 must be found all the same.
  await phone.type('请输入房屋号码', ' 201')
  // Has to be set before the tap. It delays a single answer by 2.5 seconds, and the app must still
  // reach the menu.
  await office('fault', { operation: '/apartmentBind/checkBind', slow: 2500, times: 1 })
  await phone.tap('提交')
  await phone.isAt('/pages/service/apartment-bind/modules/menu')
  await tapEntry(phone, '账单缴费', 'charge-record')
  await phone.sees('房屋号码：201')
  await phone.back()

  await tapEntry(phone, '绑定记录', 'bind-record')
  await phone.tap('解绑')
  await phone.tap('确定')
  // Removing the last lease leaves the menu without a purpose: the app says so and goes to the
  // service tab, from where the entry opens the binding form again.
  await phone.sees('请先绑定租约!')
  await phone.isAt('/pages/tabBars/service')
  await phone.tap('公寓缴费')
  await phone.sees('用户绑定')
})

test('a bill that the user pays at the third try is charged only once', async () => {
  const phone = await atApartments(people.chen)
  // Listens from the start, because the amount is read later from the first request, the one that
  // gets refused.
  const reserved = sentTo(phone, '/apartmentBill/saveRedis')
  await tapEntry(phone, '账单缴费', 'charge-record')
  await phone.sees('房屋号码：803')
  await phone.tap('房屋号码：805')
  await phone.sees('账单明细')
  await phone.tap('缴费')
  // The refusal is set up when the payment form is already open, so that it meets the tap on 确定
  // that follows.
  await refuseOnce('/apartmentBill/saveRedis', '该账单正在支付中')
  await phone.tap('确定')
  await agreeTo(phone, '该账单正在支付中')
  await phone.tap('取消支付')
  await phone.sees('支付失败,用户取消支付!')
  // Asking for an enabled button makes the click wait until the dialog can be confirmed.
  await phone.page.getByRole('dialog').getByRole('button', { name: '确定', disabled: false }).click()

  await phone.tap('缴费')
  await phone.tap('支付宝')
  await phone.tap('确定')
  await phone.tap('确认支付')
  await phone.sees('开票状态')
  // The charges are counted by amount, converted from the text in the first request. Neither the
  // refused nor the cancelled try may add to the count.
  expect(await timesCharged(toFen(reserved[0]!.realMoney as string))).toBe(1)
  // `exact` keeps buttons whose names merely contain 缴费 out of the count.
  await expect.poll(() => phone.top.getByRole('button', { name: '缴费', exact: true }).count()).toBe(0)
  await phone.back()
  await phone.isAt('/pages/service/apartment-bind/charge-record')
  // The bill of room 805 is paid and must have left the list, although the page was opened before
  // the payment.
  await expect.poll(() => phone.cards().allInnerTexts()).toEqual([expect.stringContaining('803')])
})

test('a tenant gets one invoice for two bills; the next user of the phone sees nothing of it', async () => {
  const phone = await atApartments(people.chen)
  // A locator is looked up anew at each use, so the same constant serves for the count before and
  // after the invoice.
  const ticks = phone.top.getByRole('checkbox', { name: '选择' })
  await tapEntry(phone, '账单开票', 'billing-record')
  // `count` does not wait: without this line it could return 0 while the list is still loading.
  await ticks.first().waitFor()
  const before = await ticks.count()
  // The previous month as the cards show it: 2026年11月 if the clock stands at 2026-12-26.
  const month = format(subMonths(new Date(), 1), 'yyyy年MM月')
  // The order matters: the request is expected to list the bills as they were ticked, 805 before
  // 803.
  for (const room of ['805', '803'])
    await phone.top.locator('.card', { hasText: month }).getByText(room, { exact: true }).click()
  await phone.tap('下一步')
  // Part of a name, up to an opening parenthesis, which would be an error in a regular expression
  // if the search used the text as one unescaped.
  await phone.type('请输入公司名称', '运营(')
  await phone.tap('云谷园区运营(珠海)有限公司')
  await phone.type('请输入电子邮箱', 'chen@yungu.example')
  await phone.tap('提交')
  await phone.sees('请输入正确的手机号')
  await phone.type('请输入手机号码', people.chen.phone)
  await phone.tap('提交')
  const sent = await sentBy(phone, 'apartmentBilling', () => phone.tap('确定'))
  // The tax number was never typed; it came with the company picked from the suggestions.
  expect(sent).toMatchObject({ productNum: '66.25', payerRegisterNo: '91440400MA51B8RT3C' })
  // The sandbox derives ids from names, so the test can work out the expected ones from room and
  // month.
  expect(sent.billIds).toEqual(['805', '803'].map(room => idOf(`apartment-bill/${room}/${month}`)))

  await phone.isAt('/pages/service/apartment-bind/invoice-record')
  await phone.tap('未开票')
  await phone.sees('1 张发票，含 2 个账单')
  await phone.tap('查看')
  await phone.isAt('/pages/service/apartment-bind/invoice-charge-record')
  await expect.poll(() => phone.cards().count()).toBe(2)
  // Going back from the invoice's bills passes these pages in this order. The submitted form is
  // not among them, so it cannot be sent again by going back.
  for (const page of ['invoice-detail', 'invoice-record', 'billing-record']) {
    await phone.back()
    await phone.isAt(`/pages/service/apartment-bind/${page}`)
  }
  // The two invoiced bills can no longer be ticked: had there been 6 boxes, 4 would be left.
  await expect.poll(() => ticks.count()).toBe(before - 2)
  await phone.tap('本页全选')
  await phone.tap('下一步')
  // For the same user, the next form already has the company of the last invoice. That makes the
  // check after the sign-out below meaningful.
  await expect.poll(() => phone.top.getByPlaceholder('请输入公司税号').inputValue()).toBe('91440400MA51B8RT3C')

  await phone.open('/pages/user/personal-info/index')
  await phone.tap('退出登录')
  await phone.tap('确定')
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.su.phone)
  await phone.isAt('/pages/tabBars/home')
  const stored = await phone.page.evaluate(() => JSON.stringify([localStorage, sessionStorage]))
  // Looks for the tax number, the start of the mail address and the field name `contractId` in
  // both storages, as any of them would be a trace of the former user.
  expect(stored).not.toMatch(/91440400MA51B8RT3C|chen@yungu|contractId/)
  await phone.tap('服务')
  await tapEntry(phone, '公寓缴费', 'apartment-bind')
  await phone.sees('用户绑定')
})

test('a tenant binds a second lease, and applies to end it', async () => {
  const phone = await atApartments(people.lin)
  await tapEntry(phone, '绑定记录', 'bind-record')
  await phone.tap('+新增绑定')
  await bind(phone, people.lin, '440402199306180027', '1208')
  await phone.isAt('/pages/service/apartment-bind/bind-record')
  await expect.poll(() => phone.cards().count()).toBe(2)
  await phone.back()

  await tapEntry(phone, '解约申请', 'apply-record')
  await phone.tap('申请解约')
  await phone.tap('提交')
  await phone.sees('计划解约日期不能为空')
  await phone.tap('计划解约日期')
  // Confirms the date that the picker offers by itself, so the test does not depend on a
  // particular day.
  await phone.tap('确认')
  await phone.tap('提交')
  await phone.isAt('/pages/service/apartment-bind/apply-record')
  // Possible only now that an application exists. The text entered here is what the tenant must
  // find in the details.
  await office('step', { group: '公寓解约', step: '处理', text: '请在当天交还钥匙' })
  await phone.tap('1208')
  await phone.sees('请在当天交还钥匙')
})

test('the bills of an ended lease can still be paid and invoiced, but the tenant cannot apply to end that lease again', async () => {
  const phone = await phoneOf(people.chen)
  const end = (room: string) => office('step', { group: '公寓租约', step: '终止', id: idOf(`lease/${room}`) })
  // Ended before the service is opened, so the phone loads the leases with 803 already closed.
  await end('803')
  await openService(phone, '公寓缴费')
  await tapEntry(phone, '解约申请', 'apply-record')
  await phone.tap('申请解约')
  await phone.tap('房屋号码')
  await expect.poll(() => phone.page.locator('.van-picker-column__item').allInnerTexts()).toEqual(['805'])
  await phone.tap('取消')
  // Back over the form, the list of applications and the menu to the service tab, so that the
  // service is opened anew after the second lease has ended.
  await phone.backBy(3)

  await end('805')
  await phone.tap('公寓缴费')
  await tapEntry(phone, '解约申请', 'apply-record')
  await phone.tap('申请解约')
  // With no lease left to choose, the form cannot be used: the app gives the reason and returns to
  // the list.
  await agreeTo(phone, '租约已终止')
  await phone.isAt('/pages/service/apartment-bind/apply-record')
  await phone.back()
  await tapEntry(phone, '账单开票', 'billing-record')
  await phone.sees('803')
  await phone.back()
  await tapEntry(phone, '账单缴费', 'charge-record')
  await phone.tap('房屋号码：803')
  await phone.tapAll('缴费', '确定', '确认支付')
  await phone.sees('开票状态')
})
