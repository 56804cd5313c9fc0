import { uncheckedAddress, type PageAddress, type PagePath } from '@/platform/routes'
import { home, phoneWithVisits, type WithPageStack } from './opening'
import { median, newPhone, untilShown } from './phone'
import type { UsedPhone } from './signedIn'

const rounds = 3

const accountEntries = ['设置', '我的积分', '投诉建议', '定制主题']

const heaviestPages: Record<string, PagePath> = {
  'goods detail': '/pages/special-mall/shopping-cart/detail',
  'room form': '/pages/enterprise/meeting/apply',
  'asset list': '/pages/enterprise/asset-manage/records',
  'video feed': '/pages/zone/video-player/index',
  map: '/pages/service/yardNavigation/index',
  'settle-in wizard': '/pages/home/about-park/settled-area',
}

type Held = Awaited<ReturnType<typeof newPhone>>
type Point = { x: number; y: number }

/** The milliseconds from the moment when the finger is lifted until the next page is painted. */
async function timeTap({ page, devtools }: Held, point: Point) {
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  await page.evaluate(`tellWhenShown('.page-view:not([inert]):not([data-page="${home}"])')`)
  const shown = untilShown(page)
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point] })
  // A person's finger stays down for about 80 ms.
  await page.waitForTimeout(80)
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  const time = await shown
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 })
  return time
}

/** The median time from a tap to the next page. The first tap does not count, since it loads the page's code. */
async function usualTime(held: Held, aim: () => Promise<Point>) {
  const times: number[] = []
  for (let round = 0; round <= rounds; round++) {
    times.push(await timeTap(held, await aim()))
    await held.phone.back()
    await held.phone.isAt(home)
    // Without a pause, the app might drop the next tap as the second one of a double tap.
    await held.page.waitForTimeout(400)
  }
  return median(times.slice(1))
}

async function tapAccountEntries({ browser, url, state }: UsedPhone) {
  const held = await newPhone(browser, 1, state)
  await held.page.goto(url)
  await held.phone.isAt(home)
  await held.phone.tap('我的')
  const times: [string, number][] = []
  for (const name of accountEntries) {
    const aim = async () => {
      const entry = held.phone.top.getByText(name, { exact: true })
      await entry.scrollIntoViewIfNeeded()
      const { x, y } = (await entry.boundingBox())!
      return { x: x + 9, y: y + 9 }
    }
    times.push([name, await usualTime(held, aim)])
  }
  await held.close()
  return times
}

/**
 * Runs in the browser: lays a button over the top left corner. A tap removes the button and opens the page at
 * `address`.
 */
function layButton({ address, send }: { address: PageAddress; send: object }) {
  const button = document.body.appendChild(document.createElement('button'))
  button.style.cssText = 'position: fixed; top: 0; left: 0; z-index: 9999; width: 120px; height: 120px'
  button.onclick = () => {
    button.remove()
    void (window as unknown as WithPageStack).pageStack.openPage(address, { send })
  }
}

/**
 * Measures the tap that opens each page of `heaviestPages`. The usual way there may take several taps, so a button over
 * the home tab opens the page directly, and sends it sample records as its opener would.
 */
async function tapHeaviestPages(used: UsedPhone) {
  const held = await phoneWithVisits(used, Object.values(heaviestPages))
  const times: [string, number][] = []
  for (const [name, path] of Object.entries(heaviestPages)) {
    const { address, send, fault } = held.stops.find(stop => stop.path === path)!
    if (fault) throw new Error(`${path}: ${fault}`)
    const aim = async () => {
      await held.page.evaluate(layButton, { address: uncheckedAddress(address), send })
      await held.phone.rests()
      return { x: 60, y: 60 }
    }
    times.push([name, await usualTime(held, aim)])
  }
  await held.close()
  return times
}

export const measureTaps = async (used: UsedPhone) => [
  ...(await tapAccountEntries(used)),
  ...(await tapHeaviestPages(used)),
]
