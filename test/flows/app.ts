import { chromium } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { takeTrouble } from '../../sandbox/kit/journal'
import { startServer } from '../../sandbox/serve'
import { commonPassword } from '../../sandbox/people'
import { sameClock } from '../clock'
import { Phone, spaceOutTaps } from './phone'

export { people } from '../../sandbox/people'
export { Phone }

type Server = Awaited<ReturnType<typeof startServer>>
type Browser = Awaited<ReturnType<typeof chromium.launch>>

let server: Server
let browser: Browser
const phones: Phone[] = []

/**
 * Starts a backend and a browser for all tests of the file that calls this function. Each test fails if a phone's
 * console shows an error, or if an operation of the backend is missing or crashes.
 */
export function useApp() {
  beforeAll(async () => {
    server = await startServer({ folder: process.env.DIST })
    browser = await chromium.launch({
      executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
    })
  })
  afterEach(async () => {
    const used = phones.splice(0)
    const problems = used.flatMap(phone => phone.problems)
    await Promise.all(used.map(({ page }) => page.context().close()))
    expect(problems, 'errors in the console').toEqual([])
  })
  afterEach(() => expect(takeTrouble(), 'operations of the local backend').toEqual([]))
  afterAll(async () => {
    await browser.close()
    await server.close()
  })
}

export const running = () => ({ browser, url: server.url })

/**
 * Controls the local backend: does what another person would do with a record ("step"), sets a fault, changes a switch,
 * restores the samples ("fresh"), or returns the payments that were charged.
 */
export async function office(request: 'step' | 'fault' | 'switch' | 'fresh' | 'charges', body: object = {}) {
  await Promise.all(phones.map(phone => phone.rests()))
  const response = await fetch(`${server.url}/sandbox/${request}`, { method: 'POST', body: JSON.stringify(body) })
  const reply = (await response.json()) as { code: number; msg: string; data: unknown }
  if (reply.code !== 200) throw new Error(`${request}: ${reply.msg}`)
  return reply.data
}

/**
 * Removes the time limit of one second from the request for the advertisement, since a busy machine may need longer.
 * `src/start/start.test.ts` tests the limit itself.
 */
function waitForAdvertisement() {
  const send = fetch
  window.fetch = (url, options) =>
    send(url, String(url).includes('/launchPage/') ? { ...options, signal: null } : options)
}

/** A new phone on which nothing is stored yet, with the app opened at `address`. */
export async function newPhone(address = '/'): Promise<Phone> {
  const context = await browser.newContext({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    reducedMotion: 'reduce',
  })
  await context.addInitScript(sameClock())
  await context.addInitScript(spaceOutTaps)
  await context.addInitScript(waitForAdvertisement)
  const phone = new Phone(await context.newPage())
  phone.page.setDefaultTimeout(30_000)
  phones.push(phone)
  await phone.page.goto(`${server.url}${address}`)
  return phone
}

/** A phone on which somebody has signed in with their password. */
export async function phoneOf({ phone: number }: { phone: string }, address?: string): Promise<Phone> {
  const phone = await newPhone(address)
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, number)
  await phone.isAt('/pages/tabBars/home')
  return phone
}

/** Fills in the sign-in page and sends it. The caller has to wait for the page that opens then. */
export async function signIn(phone: Phone, number: string, password = commonPassword) {
  const byPassword = phone.top.getByRole('button', { name: '密码登录' })
  if (await byPassword.isVisible()) await byPassword.click()
  await phone.type('请输入手机号码', number)
  await phone.type('请输入密码', password)
  const agreement = phone.top.getByRole('checkbox', { name: '同意协议' })
  if (!(await agreement.isChecked())) await agreement.click()
  await phone.top.getByRole('button', { name: '登录', exact: true }).click()
}

const guided = new WeakSet<Phone>()

/**
 * Changes the area with the button on the home tab. When the phone shows the classic home for the first time, taps
 * through its guide.
 */
export async function moveTo(phone: Phone, area: '云谷园区' | '湖畔创意园' | '云谷新城') {
  await phone.tap('切换园区')
  await phone.isAt('/pages/home/change-area/index')
  await phone.tap(area)
  await phone.isAt('/pages/tabBars/home')
  await phone.top.getByRole('button', { name: '切换园区' }).getByText(area).waitFor()
  if (area === '云谷新城' || guided.has(phone)) return
  guided.add(phone)
  await phone.tapAll('下一步', '下一步', '知道了')
}

/** Taps a button of a menu and waits for its page, whose path contains `route`. */
export async function tapEntry(phone: Phone, text: string, route: string) {
  await phone.rests()
  await phone.top.getByRole('button', { name: text }).last().click()
  await phone.top.and(phone.page.locator(`[data-page*="${route}"]`)).waitFor()
}

/** Collects the bodies of all requests that the phone sends to an operation from now on. */
export function sentTo(phone: Phone, path: string) {
  const bodies: Record<string, unknown>[] = []
  phone.page.on('request', request => request.url().includes(path) && bodies.push(request.postDataJSON()))
  return bodies
}
