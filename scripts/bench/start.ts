import { readFileSync, writeFileSync } from 'node:fs'
import { median, newPhone, untilShown } from './phone'
import type { UsedPhone } from './signedIn'

const rounds = 15

/**
 * Writes two pages with the finished HTML of the home tab, to compare the app's start with them: still.html also loads
 * the libraries that the app needs, bare.html runs no code at all.
 */
async function writeStillPage(folder: string, { browser, url, state }: UsedPhone) {
  const { phone, page, close } = await newPhone(browser, 1, state)
  await page.goto(url)
  await page.locator('.article-card').first().waitFor()
  await phone.rests()
  const html = (await page.locator('#app').innerHTML()).replaceAll('"./static', '"../static')
  await close()
  const [styles] = /<link rel="stylesheet"[^>]*>/.exec(readFileSync(`${folder}/index.html`, 'utf8'))!
  const empty = readFileSync(`${folder}/empty/empty.html`, 'utf8')
  const still = `${empty}${styles.replace('./assets', '../assets')}<div>${html}</div>`
  writeFileSync(`${folder}/empty/still.html`, still)
  writeFileSync(`${folder}/empty/bare.html`, still.replace(/<script.*?<\/script>|<link rel="modulepreload"[^>]*>/g, ''))
}

/**
 * The median time until the home tab is painted by the app, by still.html and by bare.html, in milliseconds. Each start
 * has an empty cache.
 */
export async function measureStart(folder: string, used: UsedPhone) {
  await writeStillPage(folder, used)
  const start = async (address: string, selector: string) => {
    const { page, close } = await newPhone(used.browser, 4, used.state)
    await page.addInitScript(`tellWhenShown('${selector}')`)
    const shown = untilShown(page)
    await page.goto(used.url + address, { waitUntil: 'commit' })
    const time = await shown
    await close()
    return time
  }
  const app: number[] = []
  const still: number[] = []
  const bare: number[] = []
  for (let round = 0; round < rounds; round++) {
    app.push(await start('/', '.panels b'))
    still.push(await start('/empty/still.html', '.panels b'))
    bare.push(await start('/empty/bare.html', '.panels b'))
  }
  return { app: median(app), still: median(still), bare: median(bare) }
}
