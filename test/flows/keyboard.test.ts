import { expect, test } from 'vitest'
import { people, phoneOf, useApp } from './app'
import type { Phone } from './phone'

useApp()

/** As on an iPhone: it lies over the page, which keeps its height. The browser has pushed up what it would cover. */
const playKeyboard = (phone: Phone, height: number, pushed = 0) =>
  phone.page.evaluate(
    seen => {
      for (const [name, value] of Object.entries(seen))
        Object.defineProperty(visualViewport, name, { value, configurable: true })
      visualViewport!.dispatchEvent(new Event('resize'))
    },
    { height: 812 - height, offsetTop: pushed },
  )

test('what is written, and the button that sends it, stand right above the keyboard', async () => {
  const phone = await phoneOf(people.lin)
  const bottomOf = async (name: string) => {
    const { y, height } = (await phone.page.getByRole('button', { name, exact: true }).last().boundingBox())!
    return Math.round(y + height)
  }

  await phone.tap('人才公寓三期本月选房，房源和时间表在这里')
  await phone.tap('友善评论')
  await playKeyboard(phone, 336)
  await expect.poll(() => bottomOf('发布')).toBe(812 - 336 - 12)
  await playKeyboard(phone, 0)
  await phone.page.getByRole('button', { name: '发布' }).waitFor({ state: 'hidden' })

  await phone.open('/pages/user/complain/index')
  const atRest = await bottomOf('提交')
  const field = phone.top.locator('textarea')
  await field.focus()
  await playKeyboard(phone, 336, 100)
  expect(await bottomOf('提交')).toBe(812 - 336 + 100 - 12)
  const { y, height } = (await field.boundingBox())!
  expect(y + height).toBeLessThan((await bottomOf('提交')) - 40)
  await playKeyboard(phone, 0)
  expect(await bottomOf('提交')).toBe(atRest)
})
