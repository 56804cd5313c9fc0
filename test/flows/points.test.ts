/*
 * Checks the pages behind the tab 我 that show a user's own records: points, attendance and
 * applications. Each test goes there by taps, as a user would. The statistics test also controls
 * the backend, by holding back one answer and then making the same operation fail, to see what the
 * page shows in between.
 */
import { format, subMonths } from 'date-fns'
import { expect, test } from 'vitest'
import { office, people, phoneOf, useApp, type Phone } from './app'
import { holdAnswer } from './steps'

useApp()

const total = (phone: Phone) => phone.top.locator('header dd').innerText().then(Number)

test('the daily check-in adds a point; a second check-in on the same day adds none', async () => {
  const phone = await phoneOf(people.chen)
  await phone.tap('我')
  await phone.tap('我的积分')
  await phone.isAt('/pages/user/rewards-points/index')
  // Wait for a record, so that the total is not read before the page has loaded its data.
  await phone.card().waitFor()
  const before = await total(phone)
  await phone.tap('签到+1')
  await phone.sees('签到成功')
  await expect.poll(() => total(phone)).toBe(before + 1)
  await phone.tap('签到+1')
  await phone.sees('今日已签到')
  await expect.poll(() => total(phone)).toBe(before + 1)
})

test('an attendance record shows its photos; the statistics show the figures of the chosen month', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('我')
  await phone.tap('考勤记录')
  await phone.card().click()
  await phone.isAt('/pages/user/attendance/detail')
  await phone.top.locator('main img').first().waitFor()
  await phone.back()
  await phone.tap('考勤统计')
  await phone.isAt('/pages/user/attendance/statistics')
  const figures = phone.top.locator('dd')
  const monthBefore = phone.top.locator('.van-calendar__header-action').first()
  await expect.poll(() => figures.allInnerTexts()).not.toContain('--')
  // Hold the answer before the tap that asks for it. While it is held, the heading must still name
  // the current month, so that it never stands above figures of another one.
  const next = await holdAnswer(phone, '/findCollectionMonthByApp')
  await monthBefore.click()
  await next.given
  await phone.sees(format(new Date(), 'M月考勤汇总'))
  next.release()
  // `subMonths` stays within the month before even on its last days: from 31 March it gives the
  // last day of February, not a day in March.
  await phone.sees(format(subMonths(new Date(), 1), 'M月考勤汇总'))
  // The next month back now fails, and all three figures must become `--` rather than keep those
  // of the month shown before.
  await office('fault', { operation: '/smartProjectClockInAll/findCollectionMonthByApp', code: 300, msg: '统计中' })
  await monthBefore.click()
  await expect.poll(() => figures.allInnerTexts()).toEqual(['--', '--', '--'])
  // Without a code the operation is expected to work again, so loading once more brings figures.
  await office('fault', { operation: '/smartProjectClockInAll/findCollectionMonthByApp' })
  await phone.tap('重新加载')
  await expect.poll(() => figures.allInnerTexts()).not.toContain('--')
})

test('the page 我的申请 leads to the records of visitor invitations', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('我')
  await phone.tap('我的申请')
  await phone.isAt('/pages/user/my-records/index')
  await phone.tap('访客邀请记录')
  await phone.isAt('/pages/pass/invite/records')
})
