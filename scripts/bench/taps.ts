import { newPhone, untilShown } from './phone'
import type { UsedPhone } from './signedIn'

const rounds = 5

/** Milliseconds from a lifted finger to the first picture of the next page, for entries of the account tab. */
export async function measureTaps({ browser, url, state }: UsedPhone) {
  const { phone, page, devtools, close } = await newPhone(browser, 1, state)
  await page.goto(url)
  await phone.isAt('/pages/tabBars/home')
  await phone.tap('我的')

  const times: number[] = []
  for (let round = 0; round < rounds; round++) {
    for (const name of ['设置', '我的积分', '投诉建议', '定制主题']) {
      const entry = phone.top.getByText(name, { exact: true })
      await entry.scrollIntoViewIfNeeded()
      const { x, y } = (await entry.boundingBox())!
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
      await page.evaluate(`tellWhenShown('.page-view:not([inert]):not([data-page="/pages/tabBars/home"])')`)
      const shown = untilShown(page)
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x: x + 9, y: y + 9 }] })
      // As long as a finger stays.
      await page.waitForTimeout(80)
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
      const time = await shown
      // The first round loads the pages' code.
      if (round) times.push(time)
      await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
      await page.waitForTimeout(400)
      await phone.back()
      await phone.isAt('/pages/tabBars/home')
      // A menu takes one tap a second.
      await page.waitForTimeout(800)
    }
  }
  await close()
  return times
}
