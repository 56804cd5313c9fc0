import type { Browser, BrowserContextOptions, Page, Response } from 'playwright-core'
import { sameClock } from '../clock'
import { Traffic } from './traffic'
import type { AppElement, Stop } from './visitPlan'

export { planVisits, type Stop } from './visitPlan'

/** The tab page that opens below the visited page, if the visit needs one. It sends no requests of its own. */
const tab = '/pages/tabBars/service'

/**
 * The longest time, in milliseconds, that a visit waits for the faults of a page, such as a loader, to go away. On a
 * sound page, they are gone much sooner, except on a very busy machine.
 */
const patience = 12_000

/** The message with which the backend refuses requests, in tests that make it do so. */
export const refusal = '园区说明'
/** The words by which a page tells of a failure: the backend's message, or the app's own words. */
const failureWords = new RegExp(`${refusal}|加载失败|重新加载|重试`)

/** The app calls this operation at every start, so it does not count as a request of the visited page. */
export const askedAtEachStart = '/file/gainBaseUrl'

const turnsAway = /暂无|没有|权限|失败|不存在|未绑定|请先|无法|错误/

/**
 * Runs before the app's own code, and fills the phone's storage for the visit. The values come in `window.name`, which
 * survives the loading of a page. `hasOpened` notes that the visited page has appeared: it may close again soon.
 */
const prepareLoad = `if (window === top && name.startsWith('{')) {
  const { storage, kept, path } = JSON.parse(name)
  name = ''
  // Load no code ahead: the visit waits until all requests are over.
  requestIdleCallback = () => 0
  localStorage.clear()
  sessionStorage.clear()
  Object.assign(localStorage, storage)
  kept.userId = JSON.parse(storage['kestrine:MD5_USER_ID'] ?? '""')
  sessionStorage.setItem('kestrine:top-page', JSON.stringify(kept))
  window.notices = new Set()
  new MutationObserver(() => {
    window.hasOpened ||= !!document.querySelector('[data-page="' + path + '"]')
    // Collect notices and dialogs as they appear: they close by themselves.
    for (const notice of document.querySelectorAll('.van-toast, .app-modal')) notices.add(notice.textContent)
  }).observe(document, { childList: true, subtree: true, characterData: true })
}`

/** Runs in the browser: returns what is wrong with the page at this moment. */
function inspect({ path, isSound, sees }: { path: string; isSound: boolean; sees?: string }) {
  const top = document.querySelector<HTMLElement>('.page-view:not([inert])')
  const view = [...document.querySelectorAll<HTMLElement>(`[data-page="${path}"]`)].at(-1)
  // While the backend fails (`isSound` is false), the page may close by itself, but another page must then be open.
  if (!view) return top && !isSound ? [] : [top ? `leads on to ${top.dataset.page}` : 'does not open']

  const faults: string[] = []
  const fields = [...view.querySelectorAll<HTMLInputElement>('input, textarea')]
  const text = [document.body.innerText, ...fields.map(field => field.value)].join('\n')
  const leak = /.{0,12}(null|undefined|NaN|Invalid Date|\[object ).{0,12}/.exec(text)
  if (leak) faults.push(`shows "${leak[0]}"`)
  // A time of 00:00:00 is a fault: the page should show only the day. But a span of time that ends at 23:59 may begin
  // with it.
  if (isSound && text.includes(' 00:00:00') && !text.includes(' 23:59:')) faults.push('shows a day with a midnight')
  const lost = /页面内容已失效|链接无效|暂无数据权限|本地后端(出错|没有).*/.exec(text)
  if (isSound && lost) faults.push(`shows "${lost[0]}"`)
  if (isSound && sees && !view.innerText.includes(sees)) faults.push(`does not show "${sees}"`)

  const shown = (selector: string, within: ParentNode) =>
    [...within.querySelectorAll<HTMLElement>(selector)].filter(part => {
      const { width, left, right } = part.getBoundingClientRect()
      return width && right > 0 && left < innerWidth && part.checkVisibility({ visibilityProperty: true })
    })
  const body = view.querySelector<HTMLElement>('.app-page > main') ?? view
  const isBlank = !body.innerText.trim() && !shown('img, video, iframe, canvas, input, textarea', body).length
  if (top === view && isBlank) faults.push('is blank')
  if (top === view && shown('.van-loading, .skeleton-lines', document).length) faults.push('never stops loading')
  return faults
}

/**
 * A phone that visits pages. `visit` starts the app anew each time, so that no page can rely on data that another page
 * has loaded.
 */
export class Visitor {
  private problems: string[] = []
  private readonly traffic: Traffic
  private loads = 0
  private runsWith?: Stop['storage']
  /** The operations that the page has called in the present visit. */
  readonly asked = new Set<string>()

  constructor(
    readonly page: Page,
    private readonly url: string,
  ) {
    page.on('pageerror', error => this.problems.push(error.stack || error.message))
    page.on('console', message => {
      if (message.type() === 'error') this.problems.push(`${message.text()} (${message.location().url})`)
    })
    page.on('request', request => {
      const operation = /(?:userapi|parking-api)(\/[^?]*)/.exec(request.url())?.[1]
      if (operation && operation !== askedAtEachStart) this.asked.add(operation)
    })
    this.traffic = new Traffic(page)
  }

  /**
   * Opens the page and returns its faults. Pass `isSound: false` if the backend is made to fail: less is then expected
   * of the page. If the backend refuses all requests, also pass `isRefused: true`: the page must then tell the user.
   */
  async visit(stop: Stop, { isSound = true, isRefused = false } = {}): Promise<string[]> {
    if (stop.fault) return isSound ? [stop.fault] : []
    const faults: string[] = []
    try {
      await this.open(stop, isSound)
      for (const text of stop.taps ?? []) {
        await this.rest()
        const named = this.page.getByText(text, { exact: true }).or(this.page.getByLabel(text, { exact: true }))
        const target = named.filter({ visible: true }).last()
        if (isSound || (await target.count())) await target.dispatchEvent('click')
      }
      faults.push(...(await this.lastingFaults({ path: stop.path, isSound, sees: stop.sees })))
      if (isRefused && this.asked.size && !(await this.tellsOfFailure())) {
        faults.push(`says nothing, though it did not get ${[...this.asked].join(', ')}`)
      }
    } catch (error) {
      faults.push((error as Error).message)
    }
    const logged = this.problems.filter(text => isSound || !/^Failed to load resource.*-?api\//.test(text))
    return [...new Set([...faults, ...logged.map(text => text.split('\n').slice(0, 3).join(' '))])]
  }

  /**
   * Opens a menu entry in the running app, which is much quicker than a new start. Returns what is wrong, including
   * refused requests and notices such as "暂无权限". If the entry opens another menu, `inner` is the entry to tap there.
   */
  async follow(stop: Stop, inner?: string): Promise<string[]> {
    const faults: string[] = []
    const noteRefusal = async (response: Response) => {
      if (!response.url().includes('/userapi/')) return
      const { code = 200, msg } = (await response.json().catch(() => ({}))) as { code?: number; msg?: string }
      if (code !== 200 && code !== 0) faults.push(`${new URL(response.url()).pathname} is refused: ${msg}`)
    }
    try {
      if (this.runsWith !== stop.storage) await this.open({ ...stop, path: tab, address: tab, entry: undefined }, true)
      this.runsWith = stop.storage
      await this.page.evaluate(address => void window.openAnyPage(address), tab)
      await this.page.locator(`.page-view:not([inert])[data-page="${tab}"]`).waitFor()
      this.problems = []
      this.page.on('response', noteRefusal)
      await this.tapEntry(stop)
      await this.page.locator(`.page-view:not([inert]):not([data-page="${tab}"])`).waitFor()
      await this.rest()
      if (inner) await this.tapInner(stop, inner)
      const path = (await this.page.locator('.page-view:not([inert])').getAttribute('data-page'))!
      if (path === tab) faults.push('leaves at once')
      faults.push(...(await this.lastingFaults({ path, isSound: true })))
      const told = await this.page
        .locator('.app-modal, .van-toast--text, .van-toast--fail')
        .filter({ visible: true })
        .allInnerTexts()
      faults.push(...told.filter(text => turnsAway.test(text)).map(text => `says "${text.replace(/\s+/g, ' ')}"`))
    } catch (error) {
      faults.push((error as Error).message)
    }
    this.page.off('response', noteRefusal)
    if (faults.length) this.runsWith = undefined
    return [...new Set([...faults, ...this.problems])]
  }

  /**
   * Opens the page as a reload of the browser does, with the messages in `send`. Without messages, some pages are
   * opened from the tab page instead: those that need their menu entry, and those in the folder `guide`, to which no
   * reload returns.
   */
  private async open(stop: Stop, isOverTab: boolean) {
    const { path, address, send, entry, storage } = stop
    const received = Object.entries(send).map(([name, payload]: [string, unknown]) => ({ name, payload }))
    const isReloaded = received.length > 0 || !(entry || path.includes('/guide/'))
    // An empty `kept.tab` loads no tab page below the opened one, which saves about half of the loading time.
    const kept = { address: isReloaded ? address : tab, tab: isOverTab ? tab : '', received }
    await this.page.evaluate(text => void (window.name = text), JSON.stringify({ storage, kept, path }))
    await this.page.goto(`${this.url}/?visit=${++this.loads}#${kept.address}`, { waitUntil: 'commit' })
    this.traffic.forget()
    this.problems = []
    this.asked.clear()
    if (!isReloaded) await this.tapEntry(stop)
    await this.page.waitForFunction(() => 'hasOpened' in window && window.hasOpened, null, { polling: 30 })
  }

  private async tapEntry({ path, address, entry }: Stop) {
    await this.page.waitForFunction(() => document.querySelector('.page-view'), null, { polling: 30 })
    await this.page.evaluate(
      ({ step, target }) => {
        const stores = document.querySelector<AppElement>('#app')!.__vue_app__!.config.globalProperties.$pinia._s
        if (step) stores.get('root').vuex_route_chain = [step]
        void window.openAnyPage(target)
      },
      { step: entry && { from: tab, to: path, data: entry }, target: address },
    )
  }

  private async tapInner({ path }: Stop, text: string) {
    await this.page.locator('.page-view:not([inert]) .menu-grid').getByText(text, { exact: true }).click()
    await this.page.locator(`.page-view:not([inert]):not([data-page="${path}"])`).waitFor()
    await this.rest()
  }

  private async tellsOfFailure() {
    const words = () => document.body.innerText + [...(window as unknown as { notices: Set<string> }).notices].join()
    return failureWords.test(await this.page.evaluate(words))
  }

  private rest = () => this.traffic.rest(80)

  private async lastingFaults(wanted: Parameters<typeof inspect>[0]) {
    const end = Date.now() + patience
    for (;;) {
      await this.rest()
      const faults = await this.page.evaluate(inspect, wanted)
      // Return at once if the page shows a text that must not show: it may be in a notice that soon closes.
      if (!faults.length || faults.some(fault => fault.startsWith('shows')) || Date.now() > end) return faults
    }
  }
}

export async function newVisitor(browser: Browser, url: string, options: BrowserContextOptions = {}) {
  const page = await browser.newPage({
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    reducedMotion: 'reduce',
    permissions: ['geolocation'],
    geolocation: { latitude: 22.54586, longitude: 113.94922 },
    ...options,
  })
  page.setDefaultTimeout(30_000)
  // Define `__name` in the browser, too: `tsx` puts calls of it into the functions that are sent there.
  await page.addInitScript(`globalThis.__name = value => value; ${sameClock()}; ${prepareLoad}`)
  // Begin on a page that names an icon. Otherwise the browser would ask for `/favicon.ico`, which does not exist, and
  // report an error.
  await page.goto(`${url}/sandbox/site/blank`)
  return new Visitor(page, url)
}
