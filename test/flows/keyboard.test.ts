import { expect, test } from 'vitest'
import { people, phoneOf, sentTo, useApp } from './app'
import type { Phone } from './phone'
import { pickInSheet, sheetsClosed } from './steps'

useApp()

type PlayedKeyboard = (phone: Phone, height: number, pushed?: number) => Promise<unknown>

/**
 * Acts like the keyboard of an iPhone. It covers the lower part of the page, whose height stays the same. The browser
 * has moved the page up by `pushed` pixels, so that the field is not covered.
 */
const overThePage: PlayedKeyboard = (phone, height, pushed = 0) =>
  phone.page.evaluate(
    seen => {
      for (const [name, value] of Object.entries(seen))
        Object.defineProperty(visualViewport, name, { value, configurable: true })
      visualViewport!.dispatchEvent(new Event('resize'))
    },
    { height: 812 - height, offsetTop: pushed },
  )
/** Acts like the keyboard of an Android phone, which makes the app's window shorter. */
const belowTheWindow: PlayedKeyboard = (phone, height) =>
  phone.page.setViewportSize({ width: 375, height: 812 - height })

async function bottomOf(phone: Phone, name: string) {
  const { y, height } = (await phone.page.getByRole('button', { name, exact: true }).last().boundingBox())!
  return Math.round(y + height)
}

test('a comment and the button that sends it stand right above the keyboard', async () => {
  const phone = await phoneOf(people.lin)
  await phone.tap('人才公寓三期本月选房，房源和时间表在这里')
  await phone.tap('友善评论')
  await overThePage(phone, 336)
  await expect.poll(() => bottomOf(phone, '发布')).toBe(812 - 336 - 12)
  await overThePage(phone, 0)
  await phone.page.getByRole('button', { name: '发布' }).waitFor({ state: 'hidden' })
})

test.each([
  ['lies over the page', overThePage, 336],
  // A lower keyboard: one of 336 pixels would make the window end above the point that the test taps.
  ['makes the window shorter', belowTheWindow, 236],
] as const)('a keyboard that %s never moves 提交 under the user’s finger', async (_, playKeyboard, rise) => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/service/visitor-invitation/index')
  await phone.type('访客姓名', '王小明')
  await phone.type('访客电话', '13900139000')
  await pickInSheet(phone, '到访时间', '确认')
  const sent = sentTo(phone, '/smartVisitorInvitation/save')
  const atRest = await bottomOf(phone, '提交')
  await phone.hurries()
  const note = phone.top.locator('textarea').last()
  await note.scrollIntoViewIfNeeded()
  const { x, y, width, height } = (await note.boundingBox())!
  const tapThere = () => phone.page.touchscreen.tap(x + width / 2, y + height / 2)
  await tapThere()
  await playKeyboard(phone, rise, 100)
  for (const pause of [700, 600, 500, 2000, 500]) {
    await phone.page.waitForTimeout(pause)
    await tapThere()
  }
  expect(sent).toEqual([])
  // While the keyboard is open, a single tap on a row of the form must open its picker.
  const time = phone.top.locator('.van-cell', { hasText: '到访时间' })
  await time.scrollIntoViewIfNeeded()
  await time.tap()
  await phone.page.locator('.van-picker__confirm').tap()
  await sheetsClosed(phone)
  // A height of 0 closes the keyboard.
  await playKeyboard(phone, 0)
  await expect.poll(() => bottomOf(phone, '提交')).toBe(atRest)
  await phone.page.waitForTimeout(500)
  await phone.top.getByRole('button', { name: '提交' }).tap()
  await phone.isAt('/pages/service/visitor-invitation/detail')
  expect(sent).toHaveLength(1)
})

test('the return key closes the keyboard after an amount, so that the button that pays shows again', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/enterprise/enterprise-charge/index')
  await phone.hurries()
  await phone.type('请输入金额', '50')
  await belowTheWindow(phone, 336)
  const pay = phone.top.getByRole('button', { name: '充值', exact: true })
  await pay.waitFor({ state: 'hidden' })
  await phone.page.keyboard.press('Enter')
  // The field must have lost the focus, since that closes the keyboard on a phone.
  expect(await phone.top.locator('input:focus').count()).toBe(0)
  await belowTheWindow(phone, 0)
  await pay.waitFor()
})
