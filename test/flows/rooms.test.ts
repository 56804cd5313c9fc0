/*
 * Books meeting rooms and venues, and follows a booking through approval, door code and
 * cancellation. The tests start at a service page through atService, choose a day with pickDay and
 * then tap slots, whose state chosenSlots reads back. Steps that no user takes in the app, such as
 * a booking coming due, are triggered through office. Dialogs have to be answered with agreeTo in
 * the order in which the form raises them.
 */
import { addDays, format } from 'date-fns'
import { expect, test } from 'vitest'
import { office, people, sentTo, useApp, type Phone } from './app'
import { agreeTo, atService, chooseFiles, refuseOnce, sentBy, tapInCard } from './steps'

useApp()

/**
 * Gives the slots in page order, not in the order of the taps, and reads them once without
 * waiting. Poll it while the tiles may still change.
 */
const chosenSlots = (phone: Phone) => phone.top.locator('.slot-tiles [aria-pressed="true"] b').allTextContents()

/**
 * Meant for days close ahead: it turns the calendar by one month at most. On 30 March, three days
 * ahead is 2 April, so the subtitle lacks that month and the arrow is clicked once.
 */
async function pickDay(phone: Phone, daysAhead: number) {
  const day = addDays(new Date(), daysAhead)
  await phone.top.locator('.slot-tiles').waitFor()
  await phone.tap('预订时间')
  const month = await phone.top.locator('.van-calendar__header-subtitle').innerText()
  if (!month.includes(format(day, '年M月'))) await phone.top.locator('.van-calendar__header-action').last().click()
  // The pattern needs the day number at the start and a non-digit after it, so 3 matches neither
  // 13 nor 30.
  await phone.top.getByRole('gridcell', { name: new RegExp(`^${day.getDate()}\\D`) }).click()
  await phone.top.locator('.van-calendar__confirm').click()
  // The calendar must be gone before the caller taps a slot that it may cover.
  await phone.top.locator('.van-calendar').waitFor({ state: 'detached' })
}

/**
 * Expects an empty file field: the counter must read "1/3" afterwards, which a file chosen earlier
 * would make "2/3".
 */
async function attach(phone: Phone, button: string, name: string) {
  await chooseFiles(phone, [{ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') }], button)
  await phone.sees('1/3')
}

test('a meeting room is booked, approved by somebody else, and opens with its door code', async () => {
  const phone = await atService(people.chen, '会议室')
  await tapInCard(phone, '听山会议室', '去预订')
  await phone.isAt('/pages/enterprise/meeting/apply')
  await pickDay(phone, 2)
  await phone.tap('09:00-09:30')
  await refuseOnce('/smartMeetingOrder/findOptionTimeList', '时段查询失败')
  await pickDay(phone, 3)
  // The slot chosen for the former day must not be carried over to the new day, whose slots failed
  // to load, so the form asks for a slot.
  await phone.tap('提交')
  await agreeTo(phone, '请选择预约时间段')
  await phone.tap('重新加载')
  // The first two slots join into 09:00-10:00. The third would leave a gap from 10:00 to 10:30, so
  // it is rejected and the first two stay chosen.
  await phone.tapAll('09:30-10:00', '09:00-09:30', '10:30-11:00')
  await phone.sees('请选择时间连续的时间段')
  await expect.poll(() => chosenSlots(phone)).toEqual(['09:00-09:30', '09:30-10:00'])
  await phone.type('请输入备注内容', '请开空调')
  // "桌牌" is tapped twice and thus deselected, which is why the approver later sees just the other
  // two.
  await phone.tapAll('投影', '桌牌', '茶水', '桌牌')
  await phone.type('请输入会议人数', '50')
  await phone.tap('提交')
  // The form asks to confirm the time first and checks the number of people after that, so 50
  // people in a room for 12 are turned down at the second dialog.
  await agreeTo(phone, '预订时间段：09:00-10:00')
  await agreeTo(phone, '最多容纳12人')
  await phone.type('请输入会议人数', '8')
  await phone.tap('提交')
  await agreeTo(phone, '确认预订信息')
  await phone.isAt('/pages/enterprise/meeting/success')

  const approver = await atService(people.zhou, '会议室审核')
  await tapInCard(approver, '陈屿发起的会议', '去审核')
  await approver.sees('茶水、投影')
  await approver.sees('茶水，投影，请开空调')
  await approver.tap('通过')
  await approver.sees('请输入审批意见')
  await approver.type('请输入审批意见', '请准时结束')
  await approver.tap('通过')
  await approver.tap('确定')
  await agreeTo(approver, '点击确定跳转提交记录')
  await approver.card('陈屿发起的会议').getByText('审核通过').waitFor()

  await office('step', { group: '会议室预订', step: '即将开始' })
  await phone.tap('查看记录')
  await phone.sees('请准时结束')
  await refuseOnce('/reservation/getQRCode', '门禁系统维护中')
  await tapInCard(phone, '陈屿发起的会议', '门禁二维码')
  await phone.sees('门禁系统维护中')
  await tapInCard(phone, '陈屿发起的会议', '门禁二维码')
  await phone.top.getByAltText('二维码', { exact: true }).waitFor()
  await phone.back()
  await tapInCard(phone, '前端技术分享', '取消')
  await phone.tap('确定')
  await phone.sees('取消申请已提交')
  await phone.card('前端技术分享').getByText('已取消').waitFor()
})

test('a slot that somebody else was faster to book leaves the choice by itself, and the rest stays chosen', async () => {
  const [chen, lin] = [await atService(people.chen, '会议室'), await atService(people.lin, '会议室')]
  // Both choose the same slot before either submits, so Chen's page still shows it as free when
  // Lin takes it.
  for (const phone of [chen, lin]) {
    await tapInCard(phone, '听山会议室', '去预订')
    await pickDay(phone, 4)
    await phone.type('请输入会议人数', '3')
    await phone.tap('14:00-14:30')
  }
  await chen.tap('13:30-14:00')
  await lin.tap('提交')
  await agreeTo(lin, '预订时间段：14:00-14:30')
  await lin.isAt('/pages/enterprise/meeting/success')

  await chen.tap('提交')
  await agreeTo(chen, '预订时间段：13:30-14:30')
  await agreeTo(chen, '所选时间段已被预订，请重新选择')
  // Waits until the tile is marked as taken, because chosenSlots reads the page just once.
  await chen.top.locator('.slot-tiles .taken', { hasText: '14:00-14:30' }).waitFor()
  expect(await chosenSlots(chen)).toEqual(['13:30-14:00'])
  await chen.tap('提交')
  await agreeTo(chen, '预订时间段：13:30-14:00')
  await chen.isAt('/pages/enterprise/meeting/success')
})

test('a venue is booked within the monthly quota, gets its plan later, and is cancelled', async () => {
  const phone = await atService(people.jiang, '场地预订')
  await tapInCard(phone, '屋顶花园', '去预订')
  await agreeTo(phone, '没有可以预约的日期')
  const floors = sentTo(phone, '/floor/optionList')
  await phone.tap('楼栋选择')
  // Goes to "A 座", away and back again. The single request expected below means that the second
  // visit uses the floors already loaded.
  for (const wanted of ['A 座', '全部楼栋', 'A 座', '2 层']) {
    await phone.tap(wanted)
    await phone.top.locator('.van-picker-column__item--selected', { hasText: wanted }).waitFor()
  }
  expect(floors).toHaveLength(1)
  await phone.tap('确认')
  await phone.card('屋顶花园').waitFor({ state: 'detached' })
  await tapInCard(phone, '共享大会议室', '去预订')
  await phone.isAt('/pages/enterprise/reserve-room/reserve-room')
  // The quota that is known stays.
  await refuseOnce('/reservation/timeLimit')
  await pickDay(phone, 3)
  await phone.tap('10:00-11:00')
  await phone.tap('09:00-10:00')
  await phone.tap('提交')
  // Two slots of an hour make 120 minutes against the 60 that are left. Tapping 09:00-10:00 again
  // drops it, and the remaining hour fits.
  await agreeTo(phone, '当月剩余预订时长为60分钟，不可预订！')
  await phone.tap('09:00-10:00')
  await phone.type('请输入会议主题', '品牌提案')
  await phone.type('请输入会议人数', '12')
  await phone.top.getByRole('switch').click()
  await phone.tap('提交')
  await phone.sees('请上传附件')
  await attach(phone, '上传活动方案文件', 'draft.pdf')
  await phone.top.getByRole('switch').click()
  // Turning the switch off has to empty the file field as well, after which the form can be sent
  // without an attachment.
  await phone.sees('0/3')
  await phone.tap('提交')
  await agreeTo(phone, '预订时间段：10:00-11:00')
  await phone.tap('查看记录')

  await phone.tap('附件上传')
  await attach(phone, '上传活动方案文件', 'plan.pdf')
  await refuseOnce('/file/uploadFile')
  await phone.tap('提交')
  await phone.sees('附件上传失败，请稍后重试')
  // The file is not chosen again, so the form must have kept it after the failed upload.
  await phone.tap('提交')
  await phone.sees('编辑成功')
  await office('step', { group: '场地预订', step: '通过' })
  await phone.tap('已通过')
  await phone.tap('门禁二维码')
  await agreeTo(phone, '开始前20分钟才能进场')
  await phone.tap('取消预订')
  await phone.tap('确定')
  await agreeTo(phone, '取消申请已提交')
  await phone.tap('品牌提案')
  await phone.isAt('/pages/enterprise/reserve-room/detail')
  await phone.sees('已取消')
  await phone.sees('同意使用')

  await phone.rests()
  // Read by the route handler at each request, so flipping it changes the answer without a new
  // route. While it is true, the file's address gives an HTML page with status 200, which the app
  // must not take for the PDF.
  let isGone = true
  await phone.page.route('**/upload/**', async route => {
    if (isGone) return route.fulfill({ body: '<!doctype html><title>Wi-Fi', contentType: 'text/html' })
    // Holds the real file back until the loader is visible, so the download cannot succeed without
    // it.
    await phone.top.locator('.page-loader').waitFor()
    return route.continue()
  })
  await phone.tap('plan.pdf')
  await phone.sees('文件预览失败')
  isGone = false
  // Listening has to start before the tap, or a quick download could be missed; it is awaited
  // afterwards.
  const download = phone.page.waitForEvent('download')
  await phone.tap('plan.pdf')
  expect((await download).suggestedFilename()).toBe('plan.pdf')
})

test('meeting rooms that stood open over night are asked for anew', async () => {
  const phone = await atService(people.chen, '会议室')
  await phone.card('听山会议室').waitFor()
  // Moving the clock does not fire timers by itself, and nothing is tapped, so the page has to
  // notice the new day on its own. The card was awaited first, so the first load is over.
  await sentBy(phone, '/findRoomPageList', () => phone.page.clock.setSystemTime(Date.now() + 24 * 3_600_000))
})
