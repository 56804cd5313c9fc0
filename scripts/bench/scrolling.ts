import { newPhone } from './phone'
import type { UsedPhone } from './signedIn'

const rows = Array.from({ length: 1000 }, (_, index) => (
  { id: String(index), integralType: 2, integral: 1, createTime: '2026-01-01 09:00:00' }
))

/** Frames that came late while a list of 1,000 rows was scrolled through by the finger. */
export async function measureScrolling({ browser, url, state }: UsedPhone) {
  const { phone, page, devtools, close } = await newPhone(browser, 4, state)
  await page.route('**/consumerUserIntegral/pageSum', route => route.fulfill({
    json: { code: 200, msg: '', data: { list: rows, total: rows.length, sum: rows.length } },
  }))
  await page.goto(url)
  await phone.isAt('/pages/tabBars/home')
  await phone.open('/pages/user/rewards-points/index')
  await phone.sees('签到')
  await page.waitForTimeout(1000)
  await page.evaluate(`countFrames()`)
  await devtools.send('Input.synthesizeScrollGesture', { x: 180, y: 600, yDistance: -24_000, speed: 4000, gestureSourceType: 'touch' })
  const dropped = await page.evaluate('droppedFrames()') as number
  await close()
  return dropped
}
