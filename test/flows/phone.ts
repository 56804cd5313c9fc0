import type { Locator, Page } from 'playwright-core'
import { Traffic } from './traffic'

/** Milliseconds between two taps of a user who does not wait for answers. */
const quickestTaps = 450

/** Uses the app as a person with a phone would. */
export class Phone {
  readonly problems: string[] = []
  private readonly traffic: Traffic
  private isHasty = false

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

  /**
   * Waits until no request is under way, because a person looks at the page before the next tap. A user who `hurries`
   * only pauses.
   */
  rests = () => (this.isHasty ? this.page.waitForTimeout(quickestTaps) : this.traffic.rest(20))

  /**
   * From now on, the user no longer waits for requests, and types key by key. The app plays its animations, and
   * `spaceOutTaps` no longer moves the app's clock forward between taps.
   */
  async hurries() {
    await this.rests()
    this.isHasty = true
    await this.page.emulateMedia({ reducedMotion: 'no-preference' })
    await this.page.evaluate(() => void (window.name = 'hasty'))
  }

  /**
   * Taps the same spot `times` times, with `pause` milliseconds from one tap to the next, whatever is there by then.
   */
  async drum(target: Locator, times: number, pause: number) {
    await target.click({ trial: true })
    const { x, y, width, height } = (await target.boundingBox())!
    const finger = await this.page.context().newCDPSession(this.page)
    const point = { x: x + width / 2, y: y + height / 2 }
    // Give each tap the time at which it should come: on a busy machine the pauses grow, and the app would not see a
    // double tap.
    const start = performance.timeOrigin + performance.now()
    for (let count = 0; count < times; count += 1) {
      const next = this.page.waitForTimeout(pause)
      const timestamp = (start + count * pause) / 1000
      await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [point], timestamp })
      await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp })
      await next
    }
    await finger.detach()
  }

  /**
   * What a tap on this text hits: a visible element with exactly this text, or a button of the page on top whose name
   * contains it. If there are several, the last one.
   */
  private target(text: string) {
    const exact = this.page.getByText(text, { exact: true }).filter({ visible: true })
    return exact.or(this.top.getByRole('button', { name: text })).last()
  }

  async tap(text: string) {
    await this.rests()
    await this.target(text).click()
  }

  async tapTwice(text: string) {
    await this.rests()
    await this.target(text).dblclick({ delay: 40 })
  }

  async tapAll(...texts: string[]) {
    for (const text of texts) await this.tap(text)
  }

  async type(label: string, text: string) {
    await this.rests()
    const field = this.top.getByPlaceholder(label).or(this.top.getByLabel(label)).first()
    if (!this.isHasty) return field.fill(text)
    await field.click()
    if (await field.inputValue()) await field.selectText()
    await field.pressSequentially(text, { delay: 40 })
  }

  async sees(text: string | RegExp) {
    await this.page.getByText(text).filter({ visible: true }).first().waitFor()
  }

  /** Waits until the page on top has no such text, not even a hidden one. */
  async lacks(text: string | RegExp) {
    await this.top.getByText(text).first().waitFor({ state: 'detached' })
  }

  /** The cards of the page on top. With a text, only those that contain it. */
  cards = (hasText?: string | RegExp) => this.top.locator('article', { hasText })

  card = (hasText?: string | RegExp) => this.cards(hasText).first()

  async isAt(route: string) {
    await this.page.locator(`.page-view:not([inert])[data-page="${route}"]`).waitFor()
  }

  /**
   * Opens a page on top of the current one, and passes it the data in `send`, as the app does when one page opens
   * another.
   */
  async open(route: string, send: object = {}) {
    await this.rests()
    // Wait until the page's loader is gone: while a save or a payment is running, the page cannot open another one.
    await this.top.locator('.page-loader').waitFor({ state: 'detached' })
    await this.page.evaluate(page => void window.openAnyPage(page.route, page), { route, send })
    await this.isAt(route.split('?')[0]!)
  }

  /**
   * Waits until the browser's address is that of the page on top, then reloads. The address changes only once the page
   * is painted, and no person reloads sooner.
   */
  async reload() {
    await this.page.waitForFunction(() => {
      const path = document.querySelector<HTMLElement>('.page-view:not([inert])')?.dataset.page
      return location.hash.split('?')[0] === `#${path}`
    })
    await this.page.reload()
  }

  /**
   * Presses the browser's back button, which serves as the app's back key, and waits until the app has handled the
   * press.
   */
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

  async backBy(pages: number) {
    for (let left = pages; left; left -= 1) await this.back()
  }

  /**
   * Moves a finger over the screen, like a user who scrolls or pulls; `flick` is faster. `held` runs before the finger
   * is lifted.
   */
  async drag(start: { x: number; y: number }, { right = 0, down = 0 }, held?: () => Promise<unknown>) {
    await this.rests()
    const finger = await this.page.context().newCDPSession(this.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', way?: number) =>
      finger.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: way === undefined ? [] : [{ x: start.x + right * way, y: start.y + down * way }],
      })
    await touch('touchStart', 0)
    for (let step = 1; step <= 8; step += 1) await touch('touchMove', step / 8)
    await held?.()
    await touch('touchEnd')
  }

  /** Pulls the page down far enough to make it load its records again. */
  pullDown = () => this.drag({ x: 190, y: 300 }, { down: 260 })

  swipeUp = () => this.drag({ x: 190, y: 600 }, { down: -460 })

  swipeLeft = (y: number) => this.drag({ x: 300, y }, { right: -180 })

  /** Swipes back from the left edge, and waits until the animation is over. */
  async swipeBack() {
    await this.drag({ x: 8, y: 400 }, { right: 290 })
    await this.page.waitForTimeout(500)
  }

  /** A short and fast swipe from the left edge. A `second` finger comes down before the first one is lifted. */
  async flick({ right = 0, down = 0, second = false }) {
    await this.rests()
    const finger = await this.page.context().newCDPSession(this.page)
    // Give each touch a time 20 ms after the last one: on a busy machine the swipe would be too slow for a flick.
    let timestamp = (performance.timeOrigin + performance.now()) / 1000
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp: (timestamp += 0.02) })
    const [start, end] = [
      { x: 8, y: 400 },
      { x: 8 + right, y: 400 + down },
    ]
    await touch('touchStart', start)
    await touch('touchMove', { x: 8 + right / 2, y: 400 + down / 4 })
    await touch('touchMove', end)
    if (second) await touch('touchStart', end, { x: 200, y: 200 })
    await touch('touchEnd')
  }

  async picture(file: string) {
    await this.page.screenshot({ path: file })
  }
}

/**
 * Moves the app's clock forward at each tap, since tests tap so fast that the app would see double taps. It moves
 * further if the tapped element is new or has changed: a person would look at it first. Quick taps (after `hurries`, or
 * the second one of `tapTwice`) do not move it.
 */
export function spaceOutTaps() {
  const things = 'button, a, label, article, [role=button], [role=tab], [role=gridcell], [role=checkbox], [role=radio]'
  const lookOf = (thing: Element) => thing.textContent + Object.values(thing.getBoundingClientRect().toJSON())
  let looks = new Map<Element, string>()
  let delay = 0
  const elapsed = performance.now.bind(performance)
  performance.now = () => elapsed() + delay
  const later = (event: Event) =>
    Object.defineProperty(event, 'timeStamp', { value: event.timeStamp + delay, configurable: true })
  // Move the clock at the beginning of a touch, too: the app might take a swipe right after a tap for the second tap of
  // a double tap, and drop it.
  addEventListener(
    'touchstart',
    touch => {
      if (window.name !== 'hasty') delay += 600
      later(touch)
    },
    { capture: true },
  )
  for (const type of ['touchmove', 'touchend'] as const) addEventListener(type, later, { capture: true })
  addEventListener(
    'click',
    tap => {
      const thing = (tap.target as Element).closest(things)
      const isKnown = thing && looks.get(thing) === lookOf(thing)
      if (tap.detail < 2 && window.name !== 'hasty') delay += isKnown ? 200 : 600
      later(tap)
      looks = new Map([...document.querySelectorAll(things)].map(one => [one, lookOf(one)]))
    },
    { capture: true },
  )
}
