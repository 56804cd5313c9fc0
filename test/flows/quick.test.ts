/*
 * Fills in forms the way a hasty user does, and compares what the app sends with what was meant.
 * The tests collect requests with `sentTo` before they submit, so that a request sent too early or
 * twice shows up. To reach the awkward moments, they hold requests back, type with imprecise taps,
 * or move the clock forward by a day while a form is open.
 */
import { addDays } from 'date-fns'
import { expect, test } from 'vitest'
import { dayText } from '@/common/dates'
import { shiftClock } from '../clock'
import { people, phoneOf, sentTo, useApp, type Phone } from './app'
import { addPhoto, hold, pick } from './steps'

// A user who is quick and forgetful. What is sent must be what the user meant.

useApp()

/** Types on the plate keys with a finger that misses the middle of each key, now to this side and now to that. */
async function typePlate(phone: Phone, plate: string) {
  const keys = phone.page.locator('.keys')
  // Wait until the plate keys have slid into view.
  await keys.click({ trial: true })
  for (const [index, key] of [...plate].entries()) {
    // Look up the position again for each character, because the keys move after the first one.
    const { x, y, width, height } = (await keys.getByRole('button', { name: key, exact: true }).boundingBox())!
    // Even positions are hit 8 pixels right of the middle, odd ones 8 pixels left: in 粤Y8112K, 粤
    // is tapped to the right and Y to the left.
    await phone.page.mouse.click(x + width / 2 + (index % 2 ? -8 : 8), y + height / 2)
    await phone.page.waitForTimeout(200)
  }
}

/**
 * Pastes into whatever has the focus, and replaces the text selected there. The browser needs the
 * permissions before a script may write to the clipboard.
 */
async function paste(phone: Phone, text: string) {
  await phone.page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await phone.page.evaluate(words => navigator.clipboard.writeText(words), text)
  await phone.page.keyboard.press('ControlOrMeta+V')
}

test('a number plate typed fast and a phone number pasted over another one are sent correctly', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.setViewportSize({ width: 360, height: 740 })
  await phone.open('/pages/service/visitor-invitation/index')
  const sent = sentTo(phone, '/smartVisitorInvitation/save')
  await phone.type('请输入访客姓名', '周航')
  await phone.type('请填写访客电话', '13800138002')
  await phone.top.getByPlaceholder('请填写访客电话').selectText()
  // The country code, spaces and hyphens must be gone from what is sent: 13800138001, with nothing
  // left of the number that was selected.
  await paste(phone, '+86 138-0013-8001')
  await pick(phone, '到访时间')

  await phone.tap('访客车牌')
  await phone.hurries()
  // After the first character, other keys appear, with "Y" in another place. A tap at its old place would enter another
  // character.
  await typePlate(phone, '粤Y8112K')
  await phone.tapAll('确定', '提交')
  await phone.isAt('/pages/service/visitor-invitation/detail')
  expect(sent).toMatchObject([{ phone: '13800138001', carNumber: '粤Y8112K' }])
})

test('a complaint is sent as it was when the button was tapped, and the enter key does not send it', async () => {
  const phone = await phoneOf(people.chen)
  await phone.page.setViewportSize({ width: 360, height: 560 })
  await phone.open('/pages/user/complain/index')
  const sent = sentTo(phone, '/feedback/saveFeedBack')
  const title = phone.top.getByPlaceholder('请输入标题信息')
  await phone.type('请填写10个字以上的问题描述', '早高峰要等十分钟以上，建议错峰停层。')
  await addPhoto(phone)
  await phone.type('请输入标题信息', '电梯等待太久')
  await title.press('Enter')
  // Give a request that the enter key might have caused time to go out, before checking that there
  // is none.
  await phone.rests()
  expect(sent).toEqual([])

  // Tries to change the title and to open a picker. Neither may have an effect while the form is
  // being sent.
  async function changeMind() {
    await title.click()
    await phone.page.keyboard.type('no')
    await phone.tap('当前园区')
    expect(await title.inputValue()).toBe('电梯等待太久')
    expect(await phone.page.locator('.van-picker:visible').count()).toBe(0)
  }
  // Hold both requests, to stop the app at two moments: while the photo is uploading, and while
  // the form is being saved. Each `asked` confirms that the app has got that far before the user
  // tries to change something.
  const [upload, save] = [await hold(phone, '/file/uploadFile'), await hold(phone, '/feedback/saveFeedBack')]
  await phone.hurries()
  await phone.tap('提交')
  await upload.asked
  await changeMind()
  // The fields are locked, but the page must still scroll.
  await phone.page.mouse.wheel(0, 200)
  await expect.poll(() => phone.top.locator('main').evaluate(main => main.scrollTop)).toBeGreaterThan(0)
  upload.release()
  await save.asked
  await changeMind()
  save.release()
  await phone.sees('感谢您的反馈')
  // Exactly one request is allowed, with the title as it was at the tap and the one photo.
  expect(sent).toMatchObject([{ title: '电梯等待太久', fileLength: 1 }])
})

test('a form left open overnight does not submit the date of the previous day', async () => {
  const [visited, late] = [await phoneOf(people.lin), await phoneOf(people.lin)]
  await visited.open('/pages/service/visitor-invitation/index')
  await visited.type('请输入访客姓名', '周航')
  await visited.type('请填写访客电话', '13800138001')
  await pick(visited, '到访时间')
  await late.open('/pages/enterprise/apply-air-overtime/index')
  await late.tapAll('加时房间', '全选', '确认')
  await pick(late, '开始时间')
  await pick(late, '结束时间')

  const day = 24 * 3600_000
  shiftClock(day)
  // Each page has a clock of its own, so the function is sent there as source text and called with
  // the same shift. It must therefore not use anything from outside its own body.
  for (const { page } of [visited, late]) await page.evaluate(`(${shiftClock})(${day})`)
  const invitations = sentTo(visited, '/smartVisitorInvitation/save')
  await visited.tap('提交')
  await visited.sees('所选时间已过，请重新选择')
  expect(invitations).toEqual([])

  const applications = sentTo(late, '/enterpriseApplyRecord/save')
  // Taken after the shift, so this is the new day. For a form left open on 1 March, today is 2
  // March: the page must show 3 March, and the start that is sent must lie on 2 March.
  const today = new Date()
  await late.sees(dayText(addDays(today, 1)))
  await late.tap('提交')
  await late.isAt('/pages/enterprise/apply-air-overtime/records')
  expect(applications).toMatchObject([{ beginTime: expect.stringContaining(dayText(today)) }])
})
