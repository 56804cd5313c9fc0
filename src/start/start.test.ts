/*
 * Runs the app's start, its session handling and its device watching against a replaced `fetch`,
 * which records each request in `sent`. Before each test, `beforeEach` empties that record, makes
 * new stores and connects the request layer to them. The tests then set a session, a network state
 * or the answer in `launchPage`, and check which page is open, what was requested and what the
 * stores hold. Tests of countdowns and slides use a faked clock, which they give back at the end.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AreaInfo } from '@/api/types'
import { uploadAction } from '@/api/uploadAction'
import { tips } from '@/common/nativeTips'
import { dayText } from '@/common/dates'
import { keepDoorCode } from '@/common/doorCode'
import PageHost from '@/components/page-host/PageHost.vue'
import PicturePager from '@/pages/tabBars/guide/modules/PicturePager.vue'
import { registerRoutes, relaunch, topPage } from '@/platform'
import { settings } from '@/settings'
import { useAppStore, useRootStore, useUserStore } from '@/store'
import { $cache, PASS_QRCODE } from '@/store/cache'
import { get } from '@/util/request'
import { followDevice, getIntegral } from './lifecycle'
import { connectRequestLayer } from './requestLayer'

const home = '/pages/tabBars/home'
const login = '/pages/login/login/index'
const guide = '/pages/tabBars/guide/guide'
const judge = '/pages/tabBars/guide/judge'
const empty = async () => ({ default: { template: '<i />' } })

// The start pages are the real ones. Home and sign-in are empty, since the tests only check that
// their path is open.
registerRoutes([
  { path: judge, load: () => import('@/pages/tabBars/guide/judge.vue') },
  { path: guide, load: () => import('@/pages/tabBars/guide/guide.vue') },
  { path: home, isTabBar: true, load: empty },
  { path: login, load: empty },
])

// Uploads use `XMLHttpRequest`. Here they go through `fetch`, whose requests are recorded.
vi.mock('@/platform/upload', () => ({
  uploadForm: async ({ url }: { url: string }) => ({ status: 200, text: await (await fetch(url)).text() }),
}))

/**
 * `vi.mock` calls run before the imports, so the spies that they use must be created in
 * `vi.hoisted`.
 */
const traces = vi.hoisted(() => ({ forgetSites: vi.fn(), setBadge: vi.fn() }))
vi.mock('@/platform/app', async original => ({ ...(await original<object>()), forgetSites: traces.forgetSites }))
vi.mock('@/platform/controls', async original => ({ ...(await original<object>()), setBadge: traces.setBadge }))

/**
 * Gives the answer to the advertisement lookup. It may return a promise that never settles.
 */
let launchPage: () => unknown
let sent: { path: string; body?: string }[]
const sentTo = (end: string) => sent.filter(({ path }) => path.endsWith(end))

const signedIn = (phone = '13800000000') => {
  const session = useUserStore()
  session.token = 'token'
  session.saveUserInfo({ phone } as typeof session.userInfo)
  return session
}
/**
 * The getter changes before the event is sent, so that listeners that read `navigator.onLine` see
 * the new state.
 */
const goOnline = (isOnline: boolean) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline)
  dispatchEvent(new Event(isOnline ? 'online' : 'offline'))
}
const show = (state: 'visible' | 'hidden') => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
  document.dispatchEvent(new Event('visibilitychange'))
}

// The stores must be new before `connectRequestLayer` runs, because it holds on to the stores that
// it finds. `fetch` is replaced each time, since some tests put in their own and `restoreAllMocks`
// does not undo that.
beforeEach(() => {
  sent = []
  launchPage = () => null
  vi.restoreAllMocks()
  vi.stubGlobal('fetch', async (address: string, { body, signal }: RequestInit = {}) => {
    // Without the query, `sentTo` can compare the end of the path.
    const path = address.split('?')[0]
    sent.push({ path, body: body as string })
    // A real `fetch` rejects when its signal aborts, so this one has to as well. Otherwise a
    // lookup without an answer could not be ended by its caller.
    const tooLate = new Promise((_, reject) => {
      if (signal) signal.onabort = () => reject(signal.reason)
    })
    const data = path.includes('launchPage')
      ? await Promise.race([launchPage(), tooLate])
      : { baseUrl: 'park.test/files' }
    return Response.json({ code: 200, data })
  })
  setActivePinia(createPinia())
  connectRequestLayer()
})

/**
 * `imageUrl` is JSON text inside the object. The first address is relative and has characters with
 * a meaning in URLs, which must arrive unchanged behind the base address; the second is complete
 * and must stay as it is.
 */
const advertisement = (attachType: string) => ({
  attachType,
  imageUrl: JSON.stringify([{ url: 'a b.png?x=1&y=2#%' }, { url: 'https://other.test/b.png' }]),
})

// The last column counts the advertisement lookups. Offline it is 0: although an advertisement is
// ready, nobody asks for it.
test.each([
  ['offline with a session', { online: false, token: true, answer: () => advertisement('0') }, home, 0],
  ['offline without a session', { online: false, token: false, answer: () => advertisement('0') }, login, 0],
  ['no advertisement', { online: true, token: true, answer: () => null }, home, 1],
  ['no advertisement, no session', { online: true, token: false, answer: () => null }, login, 1],
  ['an answer that never comes', { online: true, token: true, answer: () => new Promise(() => undefined) }, home, 1],
  ['an advertisement', { online: true, token: true, answer: () => advertisement('0') }, guide, 1],
])(
  'the first page is the advertisement; if none arrives, the home page or, without a session, the sign-in page: %s',
  async (_name, { online, token, answer }, path, lookups) => {
    goOnline(online)
    if (token) signedIn()
    launchPage = answer
    const host = mount(PageHost)
    await relaunch(judge)
    // The start page moves on by itself after `relaunch`, so the path is polled. An answer that
    // never comes must be given up within that wait.
    await expect.poll(() => topPage.value?.route.path).toBe(path)
    expect(sentTo('findByType')).toHaveLength(lookups)
    expect(document.querySelector('.van-toast')).toBeNull()
    host.unmount()
  },
)

test.each([
  ['pictures', '0', 'img', ['http://park.test/files/a b.png?x=1&y=2#%', 'https://other.test/b.png']],
  ['a video', '1', 'video', ['http://park.test/files/a b.png?x=1&y=2#%']],
])('the advertisement shows %s, counts down and opens the next page', async (_name, attachType, tag, addresses) => {
  signedIn()
  useAppStore().gainBaseUrl = 'http://park.test/files'
  // The clock is faked before the page is mounted, so that the countdown runs on it.
  vi.useFakeTimers()
  const host = mount(PageHost)
  await relaunch(guide, { query: { data: JSON.stringify(advertisement(attachType)) } })
  await host.vm.$nextTick()
  expect(host.findAll(tag).map(element => element.attributes('src'))).toEqual(addresses)
  expect(host.find('.skip').text()).toBe('跳过08')
  // The countdown starts at 08 and reaches 00 after 8 seconds. The page stays for one more second,
  // so home opens after 9.
  await vi.advanceTimersByTimeAsync(8000)
  expect(host.find('.skip').text()).toBe('跳过00')
  expect(topPage.value?.route.path).toBe(guide)
  await vi.advanceTimersByTimeAsync(1000)
  expect(topPage.value?.route.path).toBe(home)
  vi.useRealTimers()
  host.unmount()
})

test('if the login ends during the advertisement, its countdown does not close the sign-in page', async () => {
  signedIn()
  vi.useFakeTimers()
  const host = mount(PageHost)
  await relaunch(guide, { query: { data: JSON.stringify(advertisement('0')) } })
  vi.stubGlobal('fetch', async () => Response.json({ code: 401 }))
  await ask()
  await vi.waitFor(() => expect(topPage.value?.route.path).toBe(login))
  const signIn = topPage.value
  await vi.advanceTimersByTimeAsync(9000)
  // Compares the page entry itself, not just its path. The 9 seconds are the whole length of the
  // countdown.
  expect(topPage.value).toBe(signIn)
  vi.useRealTimers()
  host.unmount()
})

test('a swipe longer than a quarter of the screen shows the next or previous picture, unless one is still sliding', async () => {
  vi.useFakeTimers()
  const pager = mount(PicturePager, { props: { imageList: ['1', '2', '3'] } })
  const strip = Object.assign(pager.element, { setPointerCapture: () => undefined })
  // With a width of 400, a quarter is 100: a swipe of -100 must not turn the page, one of -101
  // must.
  vi.spyOn(strip, 'clientWidth', 'get').mockReturnValue(400)
  // Returns the number of the picture shown, counted from 1. The default pause lets the slide end
  // before the next swipe.
  const drag = async (distance: number, pause = 200) => {
    await pager.trigger('pointerdown', { clientX: 200 })
    await pager.trigger('pointermove', { clientX: 200 + distance })
    await pager.trigger('pointerup')
    vi.advanceTimersByTime(pause)
    return pager.findAll('i').findIndex(dot => dot.classes('on')) + 1
  }
  const pages = []
  // From picture 1, a swipe back stays at 1, -100 is too short, -101 leads to 2 and -150 to 3. The
  // next -150 stays at the last picture, and 150 goes back to 2.
  for (const distance of [150, -100, -101, -150, -150, 150]) pages.push(await drag(distance))
  expect(pages).toEqual([1, 1, 2, 3, 3, 2])
  // The first swipe goes from 2 to 1. After only 100 ms it is still sliding, so the second swipe
  // is ignored.
  expect([await drag(150, 100), await drag(-150)]).toEqual([1, 1])
  vi.useRealTimers()
})

test('a proxy address gets all requests and uploads, also after a restart, until it is switched off', async () => {
  const askBoth = async () => {
    sent = []
    await useAppStore().initGainBaseUrl()
    await uploadAction('data:,a')
    // Leaves out the `data:` address of the uploaded file, which is no call to the backend.
    return sent.map(({ path }) => path).filter(path => !path.startsWith('data:'))
  }
  const both = (base: string) => [`${base}/userapi/file/gainBaseUrl`, `${base}/userapi/file/uploadFile`]
  const choose = (proxy: string) => {
    useRootStore().vuex_proxy_url = proxy
    useAppStore().refreshApiBaseUrl(proxy || settings.apiBaseUrl)
  }
  choose('https://other.test/api')
  // New stores stand for a restart: the proxy address can now come only from the storage.
  setActivePinia(createPinia())
  connectRequestLayer()
  expect(await askBoth()).toEqual(both('https://other.test/api'))
  expect(useAppStore().gainBaseUrl).toBe('http://park.test/files')
  choose('')
  expect(await askBoth()).toEqual(both(settings.apiBaseUrl))
})

const ask = () => get('/anything')().catch(() => {})
const signInOther = () => useUserStore().PhoneLogin({ phone: '139', code: '1', way: 0 })

// The last column is the phone number left in the user data: it stays after a 401 or 500, but not
// after a sign-out or another user's sign-in.
test.each([
  ['by a tap', 200, () => useUserStore().Logout(), undefined],
  ['by an expired login', 401, ask, '138'],
  ['by a server in trouble', 500, ask, '138'],
  ['by the sign-in of somebody else', 200, signInOther, undefined],
])(
  'a session that ends %s leaves the next user no door code, no badge on the app icon and no login at outside sites',
  async (_name, status, end, phone) => {
    const session = signedIn('138')
    session.md5UserId = session.lastUserId = 'one'
    session.areaList = [{ id: (session.areaid = 'A') } as AreaInfo]
    keepDoorCode('door')
    // Forgets calls made during the setup, so that the counts below cover only the end of the
    // session.
    vi.clearAllMocks()
    const data = { token: 'other', userId: 'two' }
    vi.stubGlobal('fetch', async () => Response.json({ code: status, status, data }, { status }))
    await end()
    await expect.poll(() => session.token).not.toBe('token')
    // Each spy was called exactly once, `forgetSites` without arguments and `setBadge` with 0.
    expect([traces.forgetSites.mock.calls, traces.setBadge.mock.calls]).toEqual([[[]], [[0]]])
    expect([$cache.get(PASS_QRCODE), session.userInfo.phone]).toEqual([false, phone])
  },
)

test('the daily point is requested once a day, again after a sign-out, and never without a user', async () => {
  await getIntegral()
  const session = signedIn()
  // The request must carry the version of the running build, not this older one from the store.
  useAppStore().appVersion = 'the version before the last update'
  session.integralDate = '2020-01-01'
  await getIntegral()
  await getIntegral()
  expect(session.integralDate).toBe(dayText(new Date()))
  // Matching an array also checks its length: of the three calls so far, only the second sent a
  // request.
  expect(sentTo('addByCondition').map(({ body }) => JSON.parse(body!))).toMatchObject([
    { phone: '13800000000', integralType: 3, integral: 1, appVersion: __APP_VERSION__ },
  ])
  await session.Logout()
  signedIn()
  await getIntegral()
  expect(sentTo('addByCondition')).toHaveLength(2)
})

test('returns to the foreground are counted, and a lost network is announced until it is back', async () => {
  goOnline(false)
  await followDevice()
  expect(sentTo('gainBaseUrl')).toHaveLength(0)
  const root = useRootStore()
  const seen = [root.vuex_running_status]
  for (const state of ['hidden', 'visible', 'hidden', 'visible'] as const) {
    show(state)
    seen.push(root.vuex_running_status)
  }
  // Each entry joins flag and count: '10' at the start, '30' when hidden, '21' at the first
  // return. Hiding keeps the count.
  expect(seen.map(({ flag, showCount }) => flag + showCount)).toEqual(['10', '30', '21', '31', '22'])

  goOnline(false)
  expect(tips).toMatchObject({ isShow: true, options: { title: '断网提示', content: '网络连接不可用' } })
  goOnline(true)
  expect(tips.isShow).toBe(false)
  await expect.poll(() => useAppStore().gainBaseUrl).toBe('http://park.test/files')
  goOnline(true)
  // The second `online` event sends nothing, because the base address is already known.
  expect(sentTo('gainBaseUrl')).toHaveLength(1)
})
