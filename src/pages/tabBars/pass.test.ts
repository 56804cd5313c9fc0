/*
 * Mounts the pass tab in a page host with mocked APIs and a fake clock, and checks when it asks
 * for the door code, how bright the screen is, and what shows if no code comes. The tests steer
 * the mocks through the shared object `world`: they change its answers, let minutes pass, and then
 * read the recorded requests and brightness levels. `beforeEach` puts the answers and records
 * back, so that no test starts with those of another.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import PageHost from '@/components/page-host/PageHost.vue'
import { goBack, registerRoutes } from '@/platform'
import { openPage, relaunch } from '../../../test/madeUpPages'
import { setInFront } from '@/platform/pageStack'
import { useAppStore, useUserStore } from '@/store'
import { refusedLogin } from '@/util/request/refusal'
import PassTab from './pass.vue'

/**
 * The state of the mocks. `certified`: how many enterprises have certified the user; a negative number makes
 * `authenticate` fail as if offline. `screen`: the brightness levels that the tab has set.
 */
const world = vi.hoisted(() => ({
  certified: 1,
  wait: Promise.resolve(),
  reply: {} as object,
  asked: [] as unknown[],
  screen: [] as unknown[],
  setActive: (_isActive: boolean) => {},
}))
vi.mock('@/api/enterpriseUser', () => ({
  authenticate: async () => {
    await world.wait
    if (world.certified < 0) throw { message: 'request:fail' }
    return { code: 200, data: { data: world.certified } }
  },
}))
vi.mock('@/api/visitor', () => ({
  getPassQrcode: async (query: unknown) => {
    world.asked.push(query)
    return world.reply
  },
}))
vi.mock('@/platform', async original => ({
  ...(await original<object>()),
  // A level of 0.46 shows the rounding when the brightness is restored: 0.46 × 10 is 4.6, which
  // rounds to 5, and a tenth of that is the 0.5 that the tests expect.
  brightness: async () => 0.46,
  onActive: (listener: typeof world.setActive) => {
    world.setActive = listener
    return () => {}
  },
  setBrightness: async (level: number) => world.screen.push(level),
  releaseBrightness: async () => world.screen.push('system'),
}))

const pass = '/pages/tabBars/pass'

async function signInAs(md5UserId: string, currentEnterpriseId = 'e1') {
  const session = useUserStore()
  Object.assign(session, {
    md5UserId,
    currentEnterpriseId,
    areaid: 'a1',
    info: { phone: md5UserId, userStatus: 0 },
    enterpriseInfo: [{ enterpriseId: currentEnterpriseId, enterpriseName: currentEnterpriseId }],
  })
  await relaunch(pass)
  const host = mount(PageHost)
  await flushPromises()
  // `shownCode` works only while a code is displayed: without the component, reading its props
  // throws. Tests that expect a message read the host's text instead.
  return { host, shownCode: () => host.findComponent({ name: 'PassQrcode' }).props('qrcodeContent') as string }
}
/**
 * The async variant also lets promises settle between timers, so that one renewal can finish
 * before the next is due.
 */
const minutes = (count: number) => vi.advanceTimersByTimeAsync(count * 60_000)

enableAutoUnmount(afterEach)
beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  setActivePinia(createPinia())
  registerRoutes([
    { path: pass, isTabBar: true, load: async () => ({ default: PassTab }) },
    { path: '/above', load: async () => ({ default: { render: () => null } }) },
  ])
  Object.assign(world, {
    certified: 1,
    wait: Promise.resolve(),
    reply: { code: 200, data: 'first' },
    asked: [],
    screen: [],
  })
})

test('one timer renews the door code every two minutes, and only while the tab is in front', async () => {
  await signInAs('one')
  expect(world.asked).toEqual([{ areaid: 'a1', enterpriseId: 'e1', telephone: 'one' }])
  await minutes(4)
  expect(world.asked).toHaveLength(3)
  await openPage('/above')
  await minutes(20)
  expect(world.asked).toHaveLength(3)
  await goBack()
  await minutes(2)
  // Of the two new requests, one comes with the return to the tab and one two minutes later. The
  // twenty minutes away are not made up for.
  expect(world.asked).toHaveLength(5)
})

test.each([
  ['1', 'system'],
  ['2', 0.5],
])(
  'a user who leaves the page while the door code is renewed gets the old brightness back (device type %s)',
  async (type, own) => {
    useAppStore().deviceType = type
    await signInAs('one')
    expect(world.screen.at(-1)).toBe(1)
    let answerNow!: () => void
    world.wait = new Promise(resolve => {
      answerNow = resolve
    })
    // The renewal starts here and hangs on `world.wait`, so the page is left while it is still
    // running.
    await minutes(2)
    await openPage('/above')
    answerNow()
    await flushPromises()
    expect(world.screen.at(-1)).toBe(own)
    // The one request is from the sign-in: the renewal got past its check only after the page was
    // left, and then asked for no code.
    expect(world.asked).toHaveLength(1)
  },
)

test('an iPhone gets its own brightness back before the app goes to the background, and full brightness on the return', async () => {
  useAppStore().deviceType = '2'
  await signInAs('one')
  const after = async (step: () => void) => {
    step()
    await flushPromises()
    return world.screen.at(-1)
  }
  expect(await after(() => world.setActive(false))).toBe(0.5)
  expect(await after(() => world.setActive(true))).toBe(1)
  expect(await after(() => setInFront(false))).toBe(0.5)
  expect(await after(() => setInFront(true))).toBe(1)
})

test.each([
  { certified: -1 },
  { reply: { message: 'request:fail' } },
  { reply: { code: 500, msg: '系统繁忙' } },
  { reply: refusedLogin('请重新登录') },
])(
  'if the backend fails or does not answer, the stored door code stays, but only for its own user and enterprise: %j',
  async silence => {
    const { host, shownCode } = await signInAs('one')
    Object.assign(world, silence)
    await minutes(2)
    expect(shownCode()).toBe('first')
    host.unmount()

    const owner = await signInAs('one')
    expect(owner.shownCode()).toBe('first')
    owner.host.unmount()
    // Each pair differs from the owner in one part, the user or the enterprise, and that alone
    // must keep the stored code from showing.
    for (const [user, enterprise] of [
      ['two', 'e1'],
      ['one', 'e2'],
    ]) {
      const stranger = await signInAs(user, enterprise)
      expect(stranger.host.text()).toMatch(/暂时无法获取通行码|暂无门禁信息/)
      stranger.host.unmount()
    }
  },
)

test('the stored door code does not show while the user’s right to it is checked', async () => {
  ;(await signInAs('one')).host.unmount()
  // A promise that never settles keeps the check open, so the tab stays in its loading state.
  world.wait = new Promise(() => {})
  expect((await signInAs('one')).host.text()).toContain('加载中...')
})

test.each([{ reply: { code: 300 } }, { certified: 0 }])('a refusal removes the stored door code: %j', async refusal => {
  const { host } = await signInAs('one')
  Object.assign(world, refusal)
  await minutes(2)
  host.unmount()
  // When the check fails as if offline, a code that is still stored would show, as the test of
  // failures above proves. The message therefore means that the code is gone.
  world.certified = -1
  expect((await signInAs('one')).host.text()).toContain('暂时无法获取通行码')
})

test.each([
  ['no door', { reply: { code: 300 } }, 0, '暂无门禁信息'],
  ['no door, by the code 500, which can also mean a failure', { reply: { code: 500 } }, 0, '暂无门禁信息'],
  ['no certificate', { certified: 0 }, 0, '完成企业认证才能使用'],
  ['an account that is not active', {}, 1, '暂无门禁信息'],
])('the pass tab shows a message in place of the door code: %s', async (_name, answers, userStatus, text) => {
  Object.assign(world, answers)
  const { host } = await signInAs('one')
  // `signInAs` sets the status to 0, so another status can be put in only afterwards. Leaving the
  // tab and coming back then makes it load again.
  useUserStore().info = { ...useUserStore().userInfo, userStatus }
  await openPage('/above')
  await goBack()
  await flushPromises()
  expect(host.text()).toContain(text)
})
