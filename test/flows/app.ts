import { chromium, type Page } from 'playwright-core'
import { afterAll, afterEach, beforeAll, expect } from 'vitest'
import { takeTrouble } from '../../sandbox/kit/journal'
import { startServer } from '../../sandbox/serve'
import { commonPassword } from '../../sandbox/people'
import { sameClock } from '../clock'
import { Traffic } from './traffic'

export { people } from '../../sandbox/people'

type Server = Awaited<ReturnType<typeof startServer>>
type Browser = Awaited<ReturnType<typeof chromium.launch>>

let server: Server
let browser: Browser
const phones: Phone[] = []

/** Starts backend and browser for a test file; each file has a backend of its own. */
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

/** What others do, and what goes wrong: step, fault, switch, fresh. */
export async function office(request: 'step' | 'fault' | 'switch' | 'fresh', body: object = {}) {
  await Promise.all(phones.map(phone => phone.rests()))
  const response = await fetch(`${server.url}/sandbox/${request}`, { method: 'POST', body: JSON.stringify(body) })
  const reply = (await response.json()) as { code: number; msg: string; data: unknown }
  if (reply.code !== 200) throw new Error(`${request}: ${reply.msg}`)
  return reply.data
}

/** A phone in somebody's hand: it sees only the page on top. */
export class Phone {
  readonly problems: string[] = []
  private readonly traffic: Traffic

  constructor(readonly page: Page) {
    this.traffic = new Traffic(page)
    page.on('domcontentloaded', () => this.traffic.forget())
    const note = (text: string) => this.problems.push(`${page.url().split('#')[1]}: ${text}`)
    page.on('pageerror', error => note(error.stack || error.message))
    page.on('console', message => message.type() === 'error' && note(message.text()))
  }

  /** The page on top, to look for things in it. */
  get top() {
    return this.page.locator('.page-view:not([inert])')
  }

  /** A person acts on what the last step has brought; so every step waits for that, however quick the machine is. */
  rests = () => this.traffic.rest(20)

  /** Taps what carries the text: exactly this text first, else the one that contains it. */
  async tap(text: string) {
    await this.rests()
    const exact = this.page.getByText(text, { exact: true }).filter({ visible: true })
    await exact
      .or(this.top.getByRole('button', { name: text }))
      .last()
      .click()
  }

  async tapAll(...texts: string[]) {
    for (const text of texts) await this.tap(text)
  }

  async type(label: string, text: string) {
    await this.rests()
    await this.top.getByPlaceholder(label).or(this.top.getByLabel(label)).first().fill(text)
  }

  async sees(text: string | RegExp) {
    await this.page.getByText(text).filter({ visible: true }).first().waitFor()
  }

  async isAt(route: string) {
    await this.page.locator(`.page-view:not([inert])[data-page="${route}"]`).waitFor()
  }

  /** Follows a link to a page of the app. */
  async open(route: string) {
    await this.rests()
    await this.page.evaluate(address => {
      location.hash = address
    }, route)
    await this.isAt(route.split('?')[0]!)
  }

  /** The browser's back button; settles when the app has taken it for its back key. */
  async back() {
    await this.rests()
    await this.page.evaluate(
      () =>
        new Promise<void>(resolve => {
          const settled = new AbortController()
          addEventListener(
            'popstate',
            () => {
              if (!history.state?.spare) return
              settled.abort()
              resolve()
            },
            { signal: settled.signal },
          )
          history.back()
        }),
    )
  }

  /** Draws a finger over the screen, slowly enough for the browser's own gestures. */
  private async drag(start: { x: number; y: number }, { right = 0, down = 0 }) {
    await this.rests()
    const finger = await this.page.context().newCDPSession(this.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way?: number) =>
      finger.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: way === undefined ? [] : [{ x: start.x + right * way, y: start.y + down * way }],
      })
    await touch('touchStart', 0)
    for (let step = 1; step <= 8; step += 1) await touch('touchMove', step / 8)
    await touch('touchEnd')
  }

  /** Draws the page down until it loads anew. */
  pullDown = () => this.drag({ x: 190, y: 300 }, { down: 260 })

  swipeUp = () => this.drag({ x: 190, y: 600 }, { down: -460 })

  swipeLeft = (y: number) => this.drag({ x: 300, y }, { right: -180 })

  /** From the left edge; settles when whatever that has set off is over. */
  async swipeBack() {
    await this.drag({ x: 8, y: 400 }, { right: 290 })
    await this.page.waitForTimeout(500)
  }

  async picture(file: string) {
    await this.page.screenshot({ path: file })
  }
}

/**
 * A script taps faster than any finger. Lest the app take two taps for a double one, or a menu drop the second, each
 * comes a second later by the clocks that measure pauses.
 */
function spaceOutTaps() {
  let delay = 0
  const elapsed = performance.now.bind(performance)
  performance.now = () => elapsed() + delay
  addEventListener(
    'click',
    tap => {
      if (tap.detail < 2) delay += 1000
      Object.defineProperty(tap, 'timeStamp', { value: tap.timeStamp + delay })
    },
    { capture: true },
  )
}

/** The start gives the advertisement one second, which a busy machine may need; `src/start` tests that limit. */
function waitForAdvertisement() {
  const send = fetch
  window.fetch = (url, options) =>
    send(url, String(url).includes('/launchPage/') ? { ...options, signal: null } : options)
}

/** A new phone, without anybody's data. */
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

/** A phone on which somebody has signed in with his password. */
export async function phoneOf({ phone: number }: { phone: string }, password = commonPassword): Promise<Phone> {
  const phone = await newPhone()
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, number, password)
  await phone.isAt('/pages/tabBars/home')
  return phone
}

/** Fills in the sign-in page on top and sends it; where that leads is for the caller to see. */
export async function signIn(phone: Phone, number: string, password: string) {
  const byPassword = phone.top.getByRole('button', { name: '密码登录' })
  if (await byPassword.isVisible()) await byPassword.click()
  await phone.type('请输入手机号码', number)
  await phone.type('请输入密码', password)
  const agreement = phone.top.getByRole('checkbox', { name: '同意协议' })
  if (!(await agreement.isChecked())) await agreement.click()
  await phone.top.getByRole('button', { name: '登录', exact: true }).click()
}

const guided = new WeakSet<Phone>()

/** From the home tab to that of another area. The first classic home greets with its guide, which is read through. */
export async function moveTo(phone: Phone, area: '云谷园区' | '湖畔创意园' | '云谷新城') {
  await phone.tap('切换园区')
  await phone.isAt('/pages/home/change-area/index')
  await phone.tap(area)
  await phone.isAt('/pages/tabBars/home')
  await phone.top.getByRole('button', { name: '切换园区' }).getByText(area).waitFor()
  if (area === '云谷新城' || guided.has(phone)) return
  guided.add(phone)
  for (const text of ['下一步', '下一步', '知道了']) await phone.tap(text)
}

/** Taps a button of a menu and waits for its page, whose path contains `route`. */
export async function tapEntry(phone: Phone, text: string, route: string) {
  await phone.rests()
  await phone.top.getByRole('button', { name: text }).last().click()
  await phone.top.and(phone.page.locator(`[data-page*="${route}"]`)).waitFor()
}

/** The bodies of all that the phone sends to an operation from now on. */
export function sentTo(phone: Phone, path: string) {
  const bodies: Record<string, unknown>[] = []
  phone.page.on('request', request => request.url().includes(path) && bodies.push(request.postDataJSON()))
  return bodies
}
