import { readdirSync } from 'node:fs'
import { newPhone } from './phone'
import type { UsedPhone } from './signedIn'

const pages = readdirSync('src/pages', { recursive: true, encoding: 'utf8' })
  .filter(file => /(^|\/)[a-z][^/]*\.vue$/.test(file) && !/^(tabBars|vardo-modal|update-modal)\//.test(file))
  .map(file => `/pages/${file.replace('.vue', '')}`)

/** How much more memory a second round through all pages leaves behind than the first. */
export async function measureMemory({ browser, url, state }: UsedPhone) {
  const { phone, page, devtools, close } = await newPhone(browser, 1, state)
  await page.goto(url)
  await phone.isAt('/pages/tabBars/home')
  await page.waitForTimeout(1000)
  // The back button belongs to the app from the first tap on.
  await phone.tap('推荐')
  const used: number[] = []
  for (let round = 0; round < 2; round++) {
    for (const path of pages) {
      await phone.open(path)
      await page.waitForTimeout(100)
      await phone.back()
      await phone.isAt('/pages/tabBars/home')
    }
    await page.waitForTimeout(1000)
    await devtools.send('HeapProfiler.collectGarbage')
    used.push((await devtools.send('Runtime.getHeapUsage')).usedSize)
  }
  await close()
  return used[1]! / used[0]!
}
