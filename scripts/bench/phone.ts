import { chromium, type Browser, type BrowserContextOptions, type Page } from 'playwright-core'
import { Phone } from '../../test/flows/app'
import { needBrowser } from '../lib/need.mjs'

const quiet = ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run']

export const launchBrowser = (...args: string[]) =>
  chromium.launch({ executablePath: needBrowser(), args: [...quiet, ...args] })

/**
 * Opens a browser window that behaves like a phone, with an empty cache and the given storage. Its pages run `slowness`
 * times slower than usual.
 */
export async function newPhone(browser: Browser, slowness = 1, storageState?: BrowserContextOptions['storageState']) {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: process.env.TZ,
    reducedMotion: process.env.MOTION ? 'no-preference' : 'reduce',
    storageState,
  })
  const page = await context.newPage()
  await page.addInitScript({ path: 'scripts/bench/frames.js' })
  const devtools = await context.newCDPSession(page)
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowness })
  return { phone: new Phone(page), page, devtools, close: () => context.close() }
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[values.length >> 1]!

/**
 * Waits until `tellWhenShown` (frames.js) logs that its element is on the screen. Returns how many milliseconds that
 * took, counted from the last tap, or from the start of the page if there was no tap.
 */
export async function untilShown(page: Page): Promise<number> {
  const message = await page.waitForEvent('console', told => told.text().startsWith('shown'))
  return Number(message.text().split(' ')[1])
}
