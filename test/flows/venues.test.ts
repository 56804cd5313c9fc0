/*
 * Plays out bookings of park grounds, offices and parking spaces as a user would, by tapping
 * visible texts on one or more phones. Most tests start with `enter`, and the pieces they share
 * wait for a page or popup to change before the next tap. Dates come from `day`, counted from
 * today, so that they never lie in the past. Within a test the order matters: later steps look for
 * the booking that earlier ones made.
 */
import { expect, test } from 'vitest'
import { day } from '../../sandbox/kit/time'
import { moveTo, office, people, phoneOf, useApp, type Phone } from './app'

useApp()

/**
 * Checks the route before it returns, so a wrong menu entry fails here and not at some later tap.
 */
async function enter(person: { phone: string }, entry: string, route: string) {
  const phone = await phoneOf(person)
  await phone.tap('服务')
  await phone.tap(entry)
  await phone.isAt(route)
  return phone
}

/**
 * Taps one after the other, since a text may appear only as the result of the tap before it.
 */
async function tapAll(phone: Phone, ...texts: string[]) {
  for (const text of texts) await phone.tap(text)
}

/** Confirms the dialog or sheet that carries these words, and waits until it has gone. */
async function confirm(phone: Phone, words: string, button = '确定') {
  const popup = phone.page
    .getByRole('dialog')
    .or(phone.page.getByRole('alertdialog'))
    .filter({ hasText: words, visible: true })
  // A string as `name` also matches part of a label, and the click fails if two buttons fit.
  await popup.getByRole('button', { name: button }).click()
  // Without this wait, the next tap could hit the popup while it is still closing.
  await popup.waitFor({ state: 'hidden' })
}

/** From the classic home: the portal's scanner does not know these codes. */
async function scan(phone: Phone, code: string) {
  await moveTo(phone, '云谷园区')
  await tapAll(phone, '扫一扫', '输入')
  await phone.page.getByLabel('二维码内容').fill(code)
  await phone.tap('确定')
  await phone.isAt('/pages/service/park-reservation/write-off')
}

test('three periods become one order, which only an administrator writes off by its code', async () => {
  const phone = await enter(people.su, '公园预订', '/pages/service/park-reservation/index')
  await phone.tap('云谷体育公园')
  // `exact` leaves out labels that merely contain 预订, such as 公园预订.
  await phone.top.getByRole('button', { name: '预订', exact: true }).first().click()
  await phone.tap(day(4))
  // Nothing covers 10:00 to 11:00 yet, so the order is refused until that period is added below.
  await tapAll(phone, '09:00~10:00', '11:00~12:00', '12:00~13:00', '提交预约')
  await confirm(phone, '选中的时间不连续')
  await tapAll(phone, '10:00~11:00', '提交预约')
  await phone.sees('￥ 75.00')
  await phone.tap('确认订单')
  await confirm(phone, '你确定要提交订单吗？')
  await phone.sees('支付宝')
  // A click beside the payment sheet closes it unpaid. 确认订单 is then tapped a second time, and the
  // count of one `article` below proves that this makes no second order.
  await phone.page.mouse.click(180, 200)
  await phone.page.getByText('支付宝').waitFor({ state: 'hidden' })
  await phone.tap('确认订单')
  await confirm(phone, '支付宝')
  await phone.tap('查看记录')
  await phone.sees('待付款')
  expect(await phone.top.locator('article').count()).toBe(1)
  // Begin to listen before the tap, or the request could be over before anyone waits for it. Its
  // `modelId` gives the code to type into the scanner.
  const loaded = phone.page.waitForRequest(/parkOrderDetail\/findById/)
  await phone.tap(`${day(4)} 09:00-12:00`)
  const code = `999-${new URL((await loaded).url()).searchParams.get('modelId')}`
  await phone.sees('核销码')

  const stranger = await phoneOf(people.chen)
  await scan(stranger, code)
  await confirm(stranger, '暂无数据权限，返回上一页')
  await stranger.isAt('/pages/tabBars/home')

  await office('step', { group: '公园预订', step: '前台收款' })
  const admin = await phoneOf(people.zhou)
  await scan(admin, code)
  await admin.tap('确认核销')
  await confirm(admin, '确认核销当前预约记录吗？')
  await admin.isAt('/pages/service/park-reservation/write-off-success')

  // This page was loaded before the write-off, so it shows the new state only after a refresh.
  await phone.tap('点击刷新')
  await phone.sees('已完成')
  // `count` does not wait for anything, hence the poll.
  await expect.poll(() => phone.top.getByText(/核销码|取消预约/).count()).toBe(0)
  for (let page = 0; page < 3; page++) await phone.back()
  await expect.poll(() => phone.top.getByText('约满').count()).toBe(3)
})

test('an order whose payment is put off stands in the list, and its owner cancels it', async () => {
  const phone = await enter(people.jiang, '公园预订', '/pages/service/park-reservation/index')
  await phone.tap('星空足球场')
  await phone.top.getByRole('button', { name: '预订', exact: true }).click()
  await tapAll(phone, day(2), '09:00~10:00', '提交预约', '确认订单')
  await confirm(phone, '你确定要提交订单吗？')
  // Declining to pay raises a second question. Once that is confirmed, the order stays as 待付款 and
  // can still be cancelled.
  await confirm(phone, '支付宝', '取消')
  await confirm(phone, '是否确认取消支付')
  await phone.sees('待付款')
  await tapAll(phone, `${day(2)} 09:00-10:00`, '取消预约')
  await confirm(phone, '确认取消当前预约记录吗？')
  await confirm(phone, '取消成功')
  await phone.sees('已取消')
  await phone.back()
  await phone.top.locator('article', { hasText: '星空足球场' }).getByText('已取消').waitFor()
})

test('an administrator books for somebody, finds the booking by its phone and cancels it', async () => {
  const phone = await enter(people.zhou, '公园预订', '/pages/service/park-reservation/index')
  await tapAll(phone, '云谷体育公园', '管理员', '帮人预约')
  await phone.sees('1 号场')
  await tapAll(phone, '羽毛球', '网球')
  // 匹克球 only identifies the sheet, as one of its options; the choice is 网球, tapped before.
  await confirm(phone, '匹克球', '确认')
  await phone.top.getByText('中心球场').waitFor()
  // Each picker is confirmed with the value it proposes. 确认 serves both as the words that identify
  // the popup and as its button.
  for (const field of ['请选择预约日期', '请选择预约开始时间', '请选择预约结束时间']) {
    await phone.tap(field)
    await confirm(phone, '确认', '确认')
  }
  await phone.type('请输入联系人', '王启明')
  await phone.type('请输入联系电话', '13900139777')
  await phone.tap('提交')
  await confirm(phone, '是否确认提交')
  await phone.tap('查看记录')
  // The last four digits of 13900139777 are enough for the search.
  await phone.type('按手机号搜索', '9777')
  await phone.page.keyboard.press('Enter')
  await expect.poll(() => phone.top.locator('article').count()).toBe(1)
  await tapAll(phone, '中心球场', '取消预约')
  await confirm(phone, '确认取消当前预约记录吗？')
  await confirm(phone, '取消成功')
  await phone.sees('已取消')
  await phone.back()
  await phone.sees('暂无相关数据')
})

test('an office space is booked by half days around a taken afternoon', async () => {
  const phone = await enter(people.chen, '共享办公', '/pages/service/space-booking/index')
  await tapAll(phone, '云阶路演厅', '预订')
  // On the last day of a month, tomorrow is in the next one, so the calendar must be turned first:
  // on 30 April, `day(1)` ends with "-01".
  if (day(1).endsWith('-01')) await phone.top.locator('.van-calendar__header-action .van-icon-arrow').click()
  // The two equal taps set the start and the end of the booking to the same day.
  await tapAll(phone, '上午/晚上', '上午/晚上', '确认')
  await phone.sees('总计：199.9')
  // From morning to evening the booking would span the taken afternoon, so the app reduces it to
  // the evening.
  await tapAll(phone, '结束时段', '晚上')
  await confirm(phone, '结束时段', '确认')
  await phone.sees('已改为只预订晚上')
  await phone.tap('立即预约')
  await confirm(phone, `预约日期：${day(1)}-${day(1)}`)
  await phone.tap('查看记录')
  await phone.sees('待审核')
  await phone.back()
  await tapAll(phone, '云阶路演厅', '预订')
  if (day(1).endsWith('-01')) await phone.top.locator('.van-calendar__header-action .van-icon-arrow').click()
  // `Number` turns "05" into 5, as the calendar writes it, and `^` keeps 5 from matching 15. The
  // cell must offer 上午 alone, now that the evening is booked too.
  await phone.top.getByRole('gridcell', { name: new RegExp(`^${Number(day(1).slice(8))}\\s*上午$`) }).waitFor()
})

test('a parking space is reserved for a typed plate, and another reservation is cancelled', async () => {
  const phone = await enter(people.chen, '车位预约', '/pages/enterprise/reserve-parking/index')
  const plate = phone.top.getByPlaceholder('请输入访客车牌号')
  await phone.type('请输入访客姓名', '钱程')
  await phone.type('请输入访客手机号', '13900139888')
  await phone.type('请输入到访事由', '项目验收')
  await plate.click()
  // One character after the prefix 粤B is no full plate, so an error shows; K321 then completes
  // 粤B7K321.
  await phone.tap('7')
  await phone.sees('请输入正确的访客车牌')
  await tapAll(phone, 'K', '3', '2', '1', '确定', '请选择到访时间')
  await confirm(phone, '到访时间', '确认')
  await phone.tap('提交预约')
  await confirm(phone, '点击确定跳转提交记录')
  await phone.sees('粤B7K321')
  const booked = phone.top.locator('article', { hasText: '赵一宁' })
  await booked.getByText('取消预约').click()
  await confirm(phone, '预约的车位吗?')
  await booked.getByText('取消成功').waitFor()
  await phone.back()
  // After the submission the form is empty again except for the prefix, and the earlier error has
  // not come back.
  expect(await plate.inputValue()).toBe('粤B')
  expect(await phone.top.locator('.van-field__error-message').count()).toBe(0)
})
