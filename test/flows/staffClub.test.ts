/*
 * Plays whole bookings through the app's pages: a contested place in the gym, a paid haircut, a
 * purchase, a booking that gains a price, a common resource, and a manager's booking for a
 * colleague. Four of the tests begin with `chooseSlot`, which leaves a phone on the slot page with
 * a time chosen; the other two enter by way of `atService`. From there, the order of the taps is
 * the test, since many steps depend on what a phone loaded before the backend or another phone
 * changed something. Results are read from the words on the page, the route, the cards in a list,
 * or the requests sent.
 */
import { expect, test } from 'vitest'
import { idOf } from '../../sandbox/kit/ids'
import { office, people, phoneOf, sentTo, useApp, type Phone } from './app'
import { agreeTo, atService, refuseOnce, scan, search, sentBy } from './steps'

useApp()

const slotPage = '/pages/enterprise/gym-reservation/reserve-list'
const success = '/pages/enterprise/gym-reservation/reserve-success'

/**
 * Finds cards by a part of their text. Hidden matches are left out, so that they neither make a
 * click ambiguous nor add to a count.
 */
const card = (phone: Phone, text: string) => phone.top.locator('.card', { hasText: text }).filter({ visible: true })

/** Today's last slot, which is on offer at any hour. */
async function chooseSlot(person: { phone: string }, business: string, resource: string, time = '20:00-21:00') {
  const phone = await atService(person, '职工之家', '/pages/enterprise/gym-reservation/gym-list')
  await phone.tap(business)
  // Playwright refuses a click that matches several elements, so the text must single out one card
  // with one button.
  await card(phone, resource).getByRole('button').click()
  await phone.isAt(slotPage)
  await phone.tap(time)
  return phone
}

test('two people want the last place in the gym: one gets it, and frees it by cancelling', async () => {
  // Both phones choose the time while the place is still free. If Chen submitted first, Jiang's
  // phone might not offer the slot at all, and the refusal at submission would go untested.
  const chen = await chooseSlot(people.chen, '云谷健身房', '器械训练区', '19:30-21:00')
  const jiang = await chooseSlot(people.jiang, '云谷健身房', '器械训练区', '19:30-21:00')
  for (const phone of [chen, jiang]) {
    await phone.tap('确认预约')
    await phone.tap('我已知悉')
    // Neither phone submits until both have reached the confirmation page, so Jiang's refusal must
    // come from the submission itself.
    await phone.isAt('/pages/enterprise/gym-reservation/confirmPage')
  }
  await chen.tap('提交')
  await chen.sees('19:30 准时光临云谷健身房！')
  await jiang.tap('提交')
  await jiang.sees('该时段名额不足')
  await jiang.back()
  // After the refusal, the slot page must no longer offer the booking, although it did before.
  await jiang.lacks('确认预约')

  await chen.tap('查看记录')
  await card(chen, '19:30-21:00').click()
  await chen.top.getByAltText('二维码', { exact: true }).waitFor()
  await chen.tap('取消预约')
  await chen.tap('确定')
  await agreeTo(chen, '取消成功')
  await chen.sees('已取消')
  await chen.back()
  // The list behind the detail page must show the cancellation too, not only the detail page where
  // it was made.
  await card(chen, '19:30-21:00').getByText('已取消').waitFor()

  // Jiang's page still shows the slot as it was before Chen cancelled. Pulling down loads the
  // slots again, after which the time can be chosen anew.
  await jiang.pullDown()
  await jiang.tapAll('19:30-21:00', '确认预约', '我已知悉', '提交')
  await jiang.isAt(success)
  await jiang.tap('关闭')
  await jiang.isAt('/pages/enterprise/gym-reservation/gym-introduction')
})

test('a haircut is paid after one failed payment, and checked in once by its scanned code', async () => {
  const phone = await chooseSlot(people.chen, '青丝理发', '精剪')
  // The wait starts before the tap that causes the request, as a quick answer could otherwise be
  // missed. It is awaited only after the tap: awaiting it here would block the test for good.
  const priced = phone.page.waitForResponse(/calculationFee/)
  await phone.tap('确认预约')
  const { data } = await (await priced).json()
  await phone.tap('立即缴费')
  await phone.tap('确认')
  await phone.tap('支付失败')
  await phone.tap('继续支付')
  await phone.tap('确认')
  await phone.tap('确认支付')
  await phone.tap('查看记录')
  await card(phone, '精剪').getByText('已支付').waitFor()
  // The failed payment and the one that succeeded belong to the same booking, so the records must
  // hold one card for it, not two.
  await expect.poll(() => card(phone, '精剪').count()).toBe(1)

  const manager = await phoneOf(people.lin)
  const checkIn = '/pages/enterprise/gym-reservation-manage/reserve-records/detail'
  // The code comes from the answer to the price request above, so the manager scans the code of
  // this very booking.
  await scan(manager, data.qrcode, checkIn)
  await manager.tap('确认核销')
  await manager.tap('确定')
  await agreeTo(manager, '核销成功')
  // `scan` starts at the home tab, so the app must have returned there before the second scan.
  await manager.isAt('/pages/tabBars/home')
  // The same code still opens the detail page, but now shows the booking as checked in, without
  // the button to do so again.
  await scan(manager, data.qrcode, checkIn)
  await manager.sees('已签到')
  await manager.lacks('确认核销')
})

test('a purchase stays one order until its choices change', async () => {
  const phone = await chooseSlot(people.chen, '白鹭干洗', '衣物干洗')
  // Collecting starts before the first attempt to pay, so that its order is counted too.
  const orders = sentTo(phone, 'saveOrderByApp')
  await phone.tap('确认购买')
  await phone.tap('羽绒服 ￥49.9')
  await phone.tap('立即缴费')
  await phone.tap('取消')
  await phone.top.locator('.van-stepper__plus').click()
  // The stepper raises the quantity from one to two: 2 × 49.90 = 99.80. This is the changed choice
  // that calls for a new order.
  await phone.sees('￥99.80')
  await phone.tap('立即缴费')
  await phone.tap('确认')
  await phone.tap('支付失败')
  await phone.tap('继续支付')
  await phone.tap('确认')
  await phone.tap('结果未知')
  // A payment whose result is unknown leads to the success page too.
  await phone.isAt(success)
  // Two orders match the two quantities, one piece and then two. Going on after the failed payment
  // must not save a third.
  expect(orders).toHaveLength(2)
})

test('a free booking that has got a price leads to the settlement, not to success', async () => {
  const phone = await chooseSlot(people.chen, '云谷健身房', '瑜伽小班')
  // The price is set after the slot page has loaded, so the phone goes on as if the booking were
  // free, and learns of the price only on submitting.
  await office('step', { group: '职工之家资源', step: '改为收费', id: idOf('club-offer/瑜伽小班') })
  await phone.tap('确认预约')
  await phone.tap('提交')
  await phone.isAt('/pages/enterprise/gym-reservation/settlement')
  await phone.tap('立即缴费')
  await phone.tap('确认')
  await phone.tap('取消支付')
  await phone.tap('稍后支付')
  await phone.isAt(slotPage)
})

test('a common resource is booked on the day whose slots are shown', async () => {
  const phone = await atService(people.su, '公共资源')
  await phone.tap('播客录音间')
  await phone.tap('20:00-21:00')
  // Remembers the number of the selected day, so that the test can return to it after trying
  // another.
  const today = await phone.top.locator('.van-calendar__selected-day').innerText()
  // The refusal must be in place before the tap on another day, which is what asks for that day's
  // slots.
  await refuseOnce('/mpBodyBuilding/findTimesList')
  // Takes a day other than today: on the 3rd it taps 15, and on the 15th it taps 16.
  await phone.tap(today.trim() === '15' ? '16' : '15')
  await phone.sees('重新加载')
  // A time was chosen for today, but the slots of the new day failed to load. If the button
  // stayed, that time could be booked on a day for which it was not shown.
  await phone.lacks('确认预约')

  await phone.tap(today.trim())
  // The time has to be chosen again, since changing the day dropped the earlier choice.
  await phone.tap('20:00-21:00')
  await phone.tap('确认预约')
  await phone.isAt('/pages/service/common-resource/reserve-success')
  await phone.tap('查看记录')
  await card(phone, '播客录音间').click()
  await phone.isAt('/pages/service/common-resource/detail')
  await phone.top.getByAltText('二维码', { exact: true }).waitFor()
  await phone.tap('取消预约')
  await phone.tap('确定')
  await agreeTo(phone, '取消成功')
  await phone.lacks('取消预约')
})

test('a manager books for a colleague, finds the booking, and takes a device out of service', async () => {
  const phone = await atService(people.lin, '场馆管理', '/pages/enterprise/gym-reservation-manage/menu')
  await phone.tap('预约管理')
  await phone.tap('帮人预约')
  await search(phone, '按姓名/手机号搜索', '无此人')
  await phone.sees('未查询到用户信息，是否继续预约？')
  // Declines to book for an unknown person, which leaves the search open for a colleague who
  // exists.
  await phone.tap('取消')
  await search(phone, '按姓名/手机号搜索', '周岚')
  await phone.tap('去预约')
  await phone.sees('器械训练区')
  await phone.tap('商家名称')
  await phone.tap('新城球馆')
  await phone.tap('确认')
  // Changing the venue must also replace the resource on offer, here the gym's training area by
  // the badminton court.
  await phone.sees('羽毛球场')
  // Confirming the date, even unchanged, must ask for the slots of the newly chosen venue.
  await sentBy(phone, 'findTimesList', () => phone.tapAll('预约日期', '确认'))
  // The request alone is not enough: the form can be submitted only when the answer has filled in
  // a time, such as 20:00.
  await phone.top.locator('.van-field', { hasText: /预约时段.*:00/ }).waitFor()
  await phone.tap('提交申请')
  await agreeTo(phone, '去 新城球馆吗？')
  await phone.isAt('/pages/enterprise/gym-reservation-manage/help-reserve/records')
  await phone.back()
  await search(phone, '按申请人姓名/手机号搜索', '周岚')
  await card(phone, '周岚').getByText('羽毛球场').waitFor()
  await phone.tap('筛选')
  await phone.tap('乒乓球台')
  // The booking is for the badminton court, so filtering by table tennis must hide it. Resetting
  // the filter brings it back, which shows that the filter was the cause.
  await phone.sees('暂无相关数据')
  await phone.tap('重置')
  await phone.tap('确认')
  await card(phone, '周岚').waitFor()

  await phone.back()
  await phone.tap('设备管理')
  // The buttons lead down from the venue to its resource and then to the device, whose own card
  // must show the new state.
  await card(phone, '云谷健身房').getByRole('button').click()
  await card(phone, '器械训练区').getByRole('button').click()
  await card(phone, '跑步机 1 号').getByRole('button', { name: '停用' }).click()
  await phone.tap('确定')
  await card(phone, '跑步机 1 号').getByText('停用中').waitFor()
})
