import { expect, test } from 'vitest'
import { moveTo, newPhone, office, people, phoneOf, signIn, useApp, type Phone } from './app'
import { hold } from './steps'

useApp()

const onlyLostFiles = (phone: Phone) =>
  expect(phone.problems.splice(0).filter(text => !text.includes('Failed to load resource'))).toEqual([])

/** Lets all files load again, and reloads the app by the button that it offers. */
async function loadAnew(phone: Phone) {
  await phone.page.unrouteAll()
  await Promise.all([phone.page.waitForEvent('load'), phone.tap('重新加载')])
}

test('a page whose script did not load opens at the next tap after the network has come back', async () => {
  const phone = await phoneOf(people.lin)
  await phone.open('/pages/user/attendance/records')
  await phone.sees('正常')
  await phone.page.context().setOffline(true)
  await phone.tap('正常')
  await phone.sees('页面加载失败')
  await phone.page.context().setOffline(false)
  await phone.tap('正常')
  await phone.isAt('/pages/user/attendance/detail')
  await phone.sees('打卡状态')
  onlyLostFiles(phone)
})

test('pictures that fail to load while the app starts leave no broken-picture icon on the home tab', async () => {
  const phone = await phoneOf(people.lin)
  await phone.page.route('**/static/**', route => route.abort())
  // Delay animation frames, as on a slow phone, so that the pictures fail before the app counts as started.
  await phone.page.addInitScript(() => (window.requestAnimationFrame = next => window.setTimeout(next, 300)))
  await phone.reload()
  await phone.isAt('/pages/tabBars/home')
  await phone.top.locator('img[data-failed]').first().waitFor()
  const broken = () =>
    phone.top
      .locator('img:not([data-failed])')
      .evaluateAll((all: HTMLImageElement[]) => all.filter(one => one.complete && !one.naturalWidth).length)
  await expect.poll(broken, { timeout: 10_000 }).toBe(0)
  await phone.page.unrouteAll()
  await phone.rests()
  onlyLostFiles(phone)
})

test('the app starts normally again after the backend once sent areas with empty fields', async () => {
  const phone = await phoneOf(people.lin)
  await office('fault', { operation: '*', blank: true })
  await phone.reload()
  await phone.tap('我的')
  await phone.rests()
  await office('fault', { operation: '*' })
  await phone.reload()
  await phone.tap('商城')
  await phone.top.locator('.mall-bar').waitFor()
})

/**
 * Opens a page while one of its script files cannot be fetched. Reloads the app first, since it may already have loaded
 * that file in advance.
 */
async function openWithout(file: RegExp, route: string) {
  const phone = await phoneOf(people.lin)
  await phone.rests()
  await phone.page.route(file, request => request.abort())
  await phone.reload()
  await phone.open(route)
  return phone
}

test.each([
  ['a tab of the portal', /\/ReplaceMall.*js/, '/pages/tabBars/home', '商城', '.mall-bar'],
  ['the door code', /\/drawQr.*js/, '/pages/tabBars/pass', '', 'img[alt=门禁二维码]'],
  ['an article', /\/sanitize.*js/, '/pages/login/protocol/protocol', '', '.rich-text p'],
  ['a map', /\/leaflet.*js/, '/pages/service/yardNavigation/index', '', '.leaflet-container'],
  [
    'a list to choose from',
    /\/ChooseEnterprise.*js/,
    '/pages/user/enterprise-certification/certification',
    '请选择企业',
    '.choose-enterprise .van-index-anchor',
  ],
])('if the script for %s does not load, the app offers to reload', async (_name, file, route, tab, part) => {
  const phone = await openWithout(file, route)
  if (tab) await phone.tap(tab)
  await phone.sees('加载失败，请检查网络后重试')
  await loadAnew(phone)
  await phone.isAt(route)
  if (tab) await phone.tap(tab)
  await phone.top.locator(part).first().waitFor()
  onlyLostFiles(phone)
})

test.each([
  [
    'a photo',
    /\/image-preview.*js/,
    '/pages/home/bonded/personnel-management/index',
    '查看示例图片',
    '.van-image-preview',
  ],
  ['the scanner', /\/ScanSheet.*js/, '/pages/tabBars/home', '扫一扫', '.finder'],
])(
  'if the script for %s does not load, a tap on its button shows an error and offers to reload the app',
  async (_name, file, route, button, part) => {
    const phone = await openWithout(file, route)
    for (const answer of [() => phone.tap('取消'), () => loadAnew(phone)]) {
      await phone.tapTwice(button)
      await phone.sees('加载失败')
      await answer()
    }
    await phone.isAt(route)
    await phone.tap(button)
    await phone.page.locator(part).waitFor()
    onlyLostFiles(phone)
  },
)

test('a sign-in whose encryption script did not load says so, and works after a reload of the app', async () => {
  const phone = await newPhone()
  await phone.isAt('/pages/login/login/index')
  await phone.page.route(/\/ciphers.*js/, request => request.abort())
  await signIn(phone, people.lin.phone)
  await phone.sees('加载失败')
  await loadAnew(phone)
  await phone.isAt('/pages/login/login/index')
  await signIn(phone, people.lin.phone)
  await phone.isAt('/pages/tabBars/home')
  onlyLostFiles(phone)
})

const lostStart = '页面加载失败，请检查网络后点击屏幕重试'

/** Opens this tab in an area with the classic home, then `page` if given. The next start should show the same again. */
const onTab = (tab: string, page?: string) => async (phone: Phone) => {
  await moveTo(phone, '云谷园区')
  await phone.tap(tab)
  if (page) await phone.open(page)
}
const signedOut = (launchPage: string) => async (phone: Phone) => {
  await phone.rests()
  await office('switch', { name: 'launchPage', value: launchPage })
  await phone.page.evaluate(() => [localStorage, sessionStorage].forEach(storage => storage.clear()))
  await phone.page.goto('about:blank')
}

test.each([
  ['the sign-in page', /\/login-.*js/, signedOut('none'), '/pages/login/login/index'],
  [
    'both the advertisement and the sign-in page',
    /\/(login|guide)-.*js/,
    signedOut('pictures'),
    '/pages/tabBars/guide/guide',
  ],
  ['a tab', /\/pass-.*js/, onTab('通行'), '/pages/tabBars/pass'],
  ['the tab below a page', /\/user-.*js/, onTab('我', '/pages/user/setting/index'), '/pages/user/setting/index'],
  ['the very first script', /\/start-.*js/, onTab('服务'), '/pages/tabBars/service'],
  ['the first styles', /\/start-.*css/, onTab('发现'), '/pages/tabBars/discover'],
])('if the app cannot load %s at the start, the logo stays, and a tap retries', async (_name, file, leave, goal) => {
  const phone = await phoneOf(people.lin)
  const { page } = phone
  const start = () => (page.url() === 'about:blank' ? page.goBack() : phone.reload())
  await leave(phone)
  await phone.rests()
  // Tap while a script is loading, as impatient users do. Do not tap while a style sheet is loading: until it has
  // loaded, the page takes no taps.
  await page.route(file, async route => {
    if (route.request().resourceType() === 'script') await page.touchscreen.tap(180, 300)
    await route.abort()
  })
  await start()
  await phone.sees(lostStart)
  await Promise.all([page.waitForEvent('load'), page.touchscreen.tap(180, 300)])
  await phone.sees(lostStart)
  await page.getByLabel('Kestrine+').waitFor()
  await page.unrouteAll()
  // Refuse HEAD requests, as some servers do: the app must not use them to check whether it can reload.
  await page.route('/', route => (route.request().method() === 'HEAD' ? route.abort() : route.continue()))
  await page.touchscreen.tap(180, 600)
  await phone.isAt(goal)
  expect(await page.getByText(lostStart).count()).toBe(0)
  onlyLostFiles(phone)
})

test('while a page’s script neither arrives nor fails, a loader shows; after a while, the app offers to reload', async () => {
  const phone = await phoneOf(people.lin)
  const { page } = phone
  await phone.rests()
  await page.clock.install()
  let isHeld = true
  await page.route(/\/clockingIn-.*js/, route => (isHeld ? undefined : route.continue()))
  await phone.reload()
  await page.getByText('服务', { exact: true }).click()
  const entry = phone.top.getByText('考勤打卡')
  await entry.click()
  await phone.top.locator('.page-loader').waitFor()
  // The app does not reload by itself, but offers it: the user may be writing something by now.
  const reload = page.getByRole('button', { name: '重新加载' })
  await expect.poll(() => page.clock.runFor(1000).then(() => reload.isVisible())).toBe(true)
  isHeld = false
  await Promise.all([page.waitForEvent('load'), reload.click()])
  await entry.click()
  await phone.isAt('/pages/service/clockingIn/index')
})

/**
 * Calls `ask`, which makes the app request the file, and holds the file back until the returned function is called.
 * Moves the page's clock on by 21 seconds, since the app counts a file as late after 20.
 */
async function holdBack({ page }: Phone, file: RegExp, ask: () => Promise<unknown>) {
  await page.clock.install()
  let come = () => {}
  const released = new Promise<void>(resolve => (come = resolve))
  await page.route(file, route => released.then(() => route.continue()))
  const asked = page.waitForRequest(file)
  await ask()
  await asked
  await page.clock.runFor(21_000)
  return come
}

test('a slow first page shows a notice, and opens as soon as it has loaded', async () => {
  await office('switch', { name: 'launchPage', value: 'none' })
  const phone = await newPhone()
  await phone.isAt('/pages/login/login/index')
  async function start() {
    await phone.page.reload({ waitUntil: 'commit' })
    await phone.page.getByLabel('Kestrine+').waitFor()
  }
  for (const file of [/\/start-.*js/, /\/login-.*js/]) {
    const come = await holdBack(phone, file, start)
    // A tap on the notice reloads the app once the server has answered. Hold this answer back until the app has started
    // after all: it must then no longer reload, or typed text would be lost.
    const look = await hold(phone, `${new URL(phone.page.url()).host}/`)
    await phone.page.getByText('网络较慢，仍在加载').click()
    await look.asked
    come()
    await phone.isAt('/pages/login/login/index')
    const field = phone.top.getByPlaceholder('请输入手机号码')
    await field.fill(people.su.phone)
    look.release()
    await phone.rests()
    expect(await field.inputValue()).toBe(people.su.phone)
    await phone.page.unrouteAll()
  }
})

test('a late part of a page appears by itself, and a reload of the app is confirmed first if typed text would be lost', async () => {
  const phone = await phoneOf(people.su)
  await phone.rests()
  const open = async () => {
    await phone.reload()
    await phone.open('/pages/user/enterprise-certification/certification')
    await phone.type('工作职务', '设计师')
    await phone.tap('请选择企业')
  }
  const come = await holdBack(phone, /\/ChooseEnterprise.*js/, open)
  await phone.tap('重新加载')
  await phone.sees('未提交的内容需要重新填写')
  await phone.tap('取消')
  come()
  await phone.top.locator('.choose-enterprise').waitFor()
  expect(await phone.top.getByLabel('工作职务').inputValue()).toBe('设计师')
})
