/*
 * Follows tenants who bind a room or declare their residence, visitors who book a viewing, and
 * users who look up work orders. The helpers fill in the parts that the tests share:
 * `enterResidence` builds on `pickIn` for the room, and `confirmDay` chooses a day in the
 * calendar. The tests mostly submit something wrong first and then correct only that, which also
 * shows that the form keeps the rest. The sandbox is steered through `office` and `refuseOnce`,
 * and one test moves the page's clock.
 */
import { addBusinessDays, format } from 'date-fns'
import { expect, test } from 'vitest'
import { office, people, phoneOf, tapEntry, useApp, type Phone } from './app'
import { addPhoto, agreeTo, atService, refuseOnce } from './steps'

useApp()

async function pickIn(phone: Phone, label: string, option: string) {
  await phone.top.locator('.van-field', { hasText: label }).click()
  // The label has to appear both in the field and in the picker's title, which tells this picker
  // from others in the page.
  const wheel = phone.page.locator('.van-picker', { hasText: label })
  await wheel.getByText(option, { exact: true }).click()
  // Confirming takes the entry on which the wheel rests, so confirming before it has turned could
  // take the previous one.
  await wheel.locator('.van-picker-column__item--selected', { hasText: option }).waitFor()
  await wheel.locator('.van-picker__confirm').click()
  // A picker that is still closing could catch the tap meant for the next field.
  await wheel.waitFor({ state: 'hidden' })
}

async function enterResidence(phone: Phone, cardNumber: string, room: string) {
  // The name is entered with a trailing space, and the form must be accepted all the same.
  await phone.type('联系人姓名', `${people.jiang.name} `)
  await phone.type('请输入证件号码', cardNumber)
  await pickIn(phone, '楼栋选择', '1栋')
  await pickIn(phone, '楼层选择', '2层')
  await pickIn(phone, '房间选择', room)
}

async function takePhoto(phone: Phone) {
  await addPhoto(phone)
  // Waits for the preview, since a submission before that might find no photo attached.
  await phone.top.locator('.vardo-upload img').waitFor()
}

test('tenants can bind only their own room, and must add a photo when they declare their residence', async () => {
  const phone = await atService(people.jiang, '人才房', '/pages/service/talent-room-binding/index')
  // Room 202 is not the one in Jiang's tenancy; 203 is. The mismatch is therefore due to the room
  // alone.
  await enterResidence(phone, '440402199004090035', '202')
  await phone.tap('提交')
  await phone.sees('入住信息不匹配')
  // Picking the building again, even the same one, empties the room. The next submission must
  // complain of the missing room instead of sending the old one.
  await pickIn(phone, '楼栋选择', '1栋')
  await phone.tap('提交')
  await phone.sees('房屋号码不能为空')
  await pickIn(phone, '楼层选择', '2层')
  await pickIn(phone, '房间选择', '203')
  await phone.tap('提交')
  await phone.sees('绑定成功')

  await phone.tap('房间资产')
  await phone.sees('实木双人床')
  await phone.back()
  await phone.tap('自主申报')
  await phone.isAt('/pages/home/talent-room/declare/index')
  await phone.tap('提交')
  await phone.sees('请选择附件')
  await takePhoto(phone)
  // The photo is already in the form here: it is uploaded on submission, not when it is chosen.
  // After the refusal, submitting again suffices, without adding the photo anew.
  await refuseOnce('/file/uploadFile')
  await phone.tap('提交')
  await phone.sees('图片上传失败，请稍后重试')
  await phone.tap('提交')
  await phone.isAt('/pages/service/talent-room-binding/index')

  await phone.tap('我的房间')
  await phone.sees('房间号码: 203')
  await phone.tap('解绑')
  await phone.tap('确认')
  // Unbinding brings back the empty form, which asks for a building.
  await phone.sees('请选择楼栋')
})

test('users who have bound no room can declare a residence only if it matches their tenancy', async () => {
  await office('fresh')
  const phone = await atService(people.jiang, '自主申报')
  // The form tells two errors apart: for this number there is no residence, while Jiang's own
  // number has one, but not for room 202.
  const documentOfAnother = '440402199306180027'
  await enterResidence(phone, documentOfAnother, '202')
  await takePhoto(phone)
  await phone.tap('提交')
  await phone.sees('入住信息不存在')
  await phone.type('请输入证件号码', '440402199004090035')
  await phone.tap('提交')
  await phone.sees('入住信息不匹配')
  await pickIn(phone, '房间选择', '203')
  await phone.tap('提交')
  await phone.sees('提交成功')
  await phone.isAt('/pages/tabBars/home')

  await phone.tap('自主申报')
  await phone.tap('申请记录')
  await phone.tap('203')
  await phone.top.getByRole('button', { name: '查看图片1' }).waitFor()
})

async function confirmDay(phone: Phone, workdays: number) {
  // Business days skip Saturdays and Sundays, but not public holidays. From a Friday, 1 gives the
  // Monday; from a Monday, 14 gives the Friday 18 days later.
  const day = addBusinessDays(new Date(), workdays)
  await phone.top.getByRole('button', { name: '去预约' }).first().click()
  const calendar = phone.page.locator('.van-calendar')
  await calendar.waitFor()
  // Fourteen workdays span at most 20 days, so the day lies in this month or the next, and one
  // step forward is enough.
  if (day.getMonth() !== new Date().getMonth()) await calendar.locator('.van-calendar__header-action').last().click()
  await calendar.getByText(format(day, 'yyyy年M月')).first().waitFor()
  // The anchor keeps the 3rd from matching the 13th or 23rd. The day must also be marked as 可约.
  await calendar.getByRole('gridcell', { name: new RegExp(`^${day.getDate()}\\s*可约`) }).click()
  await calendar.locator('.van-calendar__confirm').click()
  await calendar.waitFor({ state: 'hidden' })
}

test('the last free place for viewing a flat is booked and approved, and after that the day is full', async () => {
  const phone = await atService(people.chen, '预约看房')
  // Even a day marked as 可约 can be turned down, and this shows only after it is confirmed. The
  // next workday is refused here, while the fourteenth is accepted.
  await confirmDay(phone, 1)
  await agreeTo(phone, '不能预约')
  await confirmDay(phone, 14)
  await agreeTo(phone, '确认预约')
  await phone.isAt('/pages/service/talent-reserve-look/add')
  // One character is below the minimum of two, so the hint must appear before anything is
  // submitted.
  await phone.type('请输入企业名称', '云')
  await phone.sees('请输入2-50位的字符串')
  await phone.type('请输入企业名称', '云谷智能科技')
  await phone.tap('提交')
  await phone.sees('至云谷人才公寓看房！')
  // The approval happens while the dialog is still open, so the page that follows must show the
  // booking as approved already.
  await office('step', { group: '预约看房', step: '通过' })
  await phone.tap('确定')
  await phone.sees('已通过')
  await phone.sees('上午9~11')
  await phone.back()
  // The same day was accepted before, so the refusal now comes from the place just taken.
  await confirmDay(phone, 14)
  await phone.sees('不能预约')
})

test('if the chosen viewing time passes while the form is open, the form chooses the next time and tells the user', async () => {
  const phone = await phoneOf(people.chen)
  const date = format(addBusinessDays(new Date(), 1), 'yyyy-MM-dd')
  // The fixed offset makes these times mean the same moment in whatever time zone the test runs.
  const setTime = (time: string) => phone.page.clock.setSystemTime(new Date(`${date}T${time}+08:00`))
  await setTime('10:57')
  // Opens the form directly with the flat and the day that it needs, bypassing the list and the
  // calendar.
  await phone.open('/pages/service/talent-reserve-look/add', {
    'channel2_talent-reserve_look-submit': { areaInfo: { id: '1', areaName: '云谷人才公寓' }, date },
  })
  await phone.sees('上午9~11')
  // The clock passes 11:00, the end of the morning period, so 9~11 is over and 14~17 is the next
  // one that day.
  await setTime('11:02')
  await phone.sees('已改为其余可预约时段，请核对')
  await phone.sees('下午14~17')
})

test('users find only the work orders with their own phone number', async () => {
  const phone = await atService(people.chen, '人才优待码', '/pages/service/talent-preferential-code/index')
  await phone.sees('港澳青年人才')
  await tapEntry(phone, '查询工单', 'telent-work-order')
  await phone.isAt('/pages/service/telent-work-order/index')
  await phone.sees('输入手机号码后可查询工单')
  await phone.type('请输入工单的手机号码', people.chen.phone)
  await phone.tap('搜索')
  await phone.tap('2栋301')
  await phone.sees('渗漏水问题')
  await phone.back()
  await phone.type('请输入工单的手机号码', people.lin.phone)
  await phone.tap('搜索')
  await phone.sees('暂无相关数据')
  // The cards found for Chen's number must go too, not just be joined by the message that nothing
  // was found.
  await expect.poll(() => phone.cards().count()).toBe(0)
})
