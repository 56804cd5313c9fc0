import { median, newPhone, untilShown } from './phone'
import type { UsedPhone } from './signedIn'

const rounds = 9

/** Milliseconds until the home tab, or the empty page, is painted; each time with nothing in the browser's cache. */
export async function measureStart({ browser, url, state }: UsedPhone) {
  const start = async (address: string, selector: string) => {
    const { page, close } = await newPhone(browser, 4, state)
    await page.addInitScript(`tellWhenShown('${selector}')`)
    const shown = untilShown(page)
    await page.goto(url + address, { waitUntil: 'commit' })
    const time = await shown
    await close()
    return time
  }
  const app: number[] = []
  const empty: number[] = []
  for (let round = 0; round < rounds; round++) {
    app.push(await start('/', '.panels b'))
    empty.push(await start('/empty/empty.html', '#app main'))
  }
  return { app: median(app), empty: median(empty) }
}
