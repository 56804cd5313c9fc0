import { newPhone } from './phone'
import type { UsedPhone } from './signedIn'

const rows = Array.from({ length: 1000 }, (_, index) => ({
  id: String(index),
  integralType: 2,
  integral: 1,
  createTime: '2026-01-01 09:00:00',
}))

const scrolled = `document.querySelector('.page-view:not([inert]) main').scrollTop`

/**
 * Scrolls a list of 1,000 rows three times. Returns the smallest number of dropped frames, since a busy computer drops
 * some by itself.
 */
export async function measureScrolling({ browser, url, state }: UsedPhone) {
  const { phone, page, devtools, close } = await newPhone(browser, 4, state)
  await page.route('**/consumerUserIntegral/pageSum', route =>
    route.fulfill({
      json: { code: 200, msg: '', data: { list: rows, total: rows.length, sum: rows.length } },
    }),
  )
  await page.goto(url)
  await phone.isAt('/pages/tabBars/home')
  await phone.open('/pages/user/rewards-points/index')
  await phone.sees('签到')
  await page.waitForTimeout(1000)
  const dropped: number[] = []
  for (const yDistance of [-12_000, 12_000, -12_000]) {
    const before = await page.evaluate(scrolled)
    await page.evaluate(`countFrames()`)
    // Scroll with the mouse wheel: with `touch` as the source, the list would not move.
    await devtools.send('Input.synthesizeScrollGesture', {
      x: 180,
      y: 600,
      yDistance,
      speed: 4000,
      gestureSourceType: 'mouse',
    })
    dropped.push((await page.evaluate('droppedFrames()')) as number)
    if ((await page.evaluate(scrolled)) === before) throw new Error('The list did not scroll')
  }
  await close()
  return Math.min(...dropped)
}
