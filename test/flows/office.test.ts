/*
 * Works through the office page, which controls the local backend, in one run whose steps build on
 * each other. After a click, the test waits for the button's new state and then asks the backend
 * through launchPage, so that the effect is proved and not just the display.
 */
import { expect, test } from 'vitest'
import { newPhone, people, phoneOf, useApp } from './app'

useApp()

test('the office page shows who is signed in, makes an operation fail and work again, and resets the local backend', async () => {
  const office = await newPhone('/office')
  await office.page.getByRole('button', { name: '工具' }).click()
  // Signs a user in on a second phone, so that the card has someone to show.
  await phoneOf(people.lin)
  const card = (title: string) =>
    office.page.locator('section', { has: office.page.getByRole('heading', { name: title }) })
  await card('已登录').getByText('林可').waitFor()

  const launchPage = () =>
    office.page.evaluate(async () => (await fetch('/customer/userapi/launchPage/common/findByType')).json())
  await card('故障').getByLabel('操作').fill('GET /launchPage/common/findByType')
  await card('故障').getByRole('button', { name: '拒绝' }).click()
  await card('故障').getByRole('button', { name: '恢复' }).waitFor()
  expect(await launchPage()).toMatchObject({ code: 50003 })
  await card('故障').getByRole('button', { name: '恢复' }).click()
  await card('故障').getByRole('button', { name: '恢复' }).waitFor({ state: 'detached' })

  await card('开关').getByRole('button', { name: '视频' }).click()
  await card('开关').getByRole('button', { name: '视频', pressed: true }).waitFor()
  expect(await launchPage()).toMatchObject({ code: 200, data: { attachType: '1' } })

  // Must be registered before the click, because Playwright dismisses a dialog that nobody listens
  // for, and the reset would not be confirmed.
  office.page.once('dialog', dialog => dialog.accept())
  await office.page.getByRole('button', { name: '重新开始' }).click()
  await card('开关').getByRole('button', { name: '视频', pressed: false }).waitFor()
  expect(await launchPage()).toMatchObject({ data: null })
})
