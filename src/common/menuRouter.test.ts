/*
 * Taps menu entries and checks which page ends up on top, what the store's route chain holds and
 * whether a dialog opens. Only the two backend calls are mocked here, so the tests go through the
 * platform's own pages and the stores. Each test starts on the home tab with new stores and one
 * certified enterprise. The clock is fake: a page change shows only after `settle`, and the
 * throttle on taps ends only when a test moves the time on.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { MenuNode } from '@/api/types'
import { goBack, pressBack, registerRoutes, relaunch, topPage, uncheckedAddress } from '@/platform'
import { useRootStore, useUserStore } from '@/store'
import { $routeMenuNode, $verifyRoute, openMenuEntry, verify, webPage } from './menuRouter'
import { modal } from './modal'
import { backAlongChain, lastStepTo } from './routeChain'

/**
 * `vi.mock` is moved above the imports, and `vi.hoisted` lets this shared state exist by then.
 * `certified` is the number of enterprises that the check reports; a negative number makes it
 * fail. A pending `wait` holds the answer back.
 */
const backend = vi.hoisted(() => ({ certified: 0, asked: 0, visits: [] as unknown[], wait: Promise.resolve() }))
vi.mock('@/api/enterpriseUser', () => ({
  authenticate: async () => {
    backend.asked++
    await backend.wait
    if (backend.certified < 0) throw { message: 'request:fail' }
    // With 0, `data` is null, so `verify` computes `Number(undefined)`, which is NaN. As NaN is
    // not above 0, the user counts as not certified.
    return { code: 200, data: backend.certified ? { data: backend.certified } : null }
  },
}))
vi.mock('@/api/appVisitRecords', () => ({
  save: async (visit: unknown) => {
    backend.visits.push(visit)
  },
}))

const home = '/pages/tabBars/home'
const submenu = '/pages/service/node-menu/submenu'
const certification = '/pages/user/enterprise-certification/index'
const page = { load: async () => ({ default: {} }) }
registerRoutes([
  { path: home, isTabBar: true, ...page },
  { path: '/pages/tabBars/service', isTabBar: true, ...page },
  ...[webPage, submenu, certification, '/pages/a', '/pages/b'].map(path => ({ path, ...page })),
])

const node = (fields: Partial<MenuNode>) => ({ id: '1', text: '报修', jumpType: 0, pagePath: '/pages/a', ...fields })
/**
 * Stays well below the throttle's 1000 ms, so a tap right after it counts only if the page has
 * changed or the tap before was not accepted.
 */
const settle = () => vi.advanceTimersByTimeAsync(300)
const where = () => topPage.value?.route.path
const chain = () => useRootStore().vuex_route_chain.map(({ from, to }) => [from, to])
const tap = async (...given: Parameters<typeof $routeMenuNode>) => {
  // After a full 1000 ms the throttle no longer applies, so a tap made through this helper is not
  // dropped for coming too soon.
  await vi.advanceTimersByTimeAsync(1000)
  $routeMenuNode(...given)
  await settle()
}

vi.useFakeTimers()

beforeEach(async () => {
  setActivePinia(createPinia())
  Object.assign(backend, { certified: 1, asked: 0, visits: [], wait: Promise.resolve() })
  // One enterprise matches `certified: 1`; with another length, `verify` would load the
  // enterprises again.
  useUserStore().enterpriseInfo = [{ enterpriseId: 'e1' }] as never
  await relaunch(home)
})

test('of two quick taps on menu entries, only the first counts; once its page is open, the next quick tap counts again', async () => {
  await vi.advanceTimersByTimeAsync(1000)
  // Both taps come at the same moment. The second returns before it reaches the route chain, which
  // therefore holds one entry.
  for (const pagePath of ['/pages/a?pageType=1', '/pages/b']) $routeMenuNode(node({ pagePath }), { fromPage: submenu })
  await settle()
  expect(topPage.value).toMatchObject({ route: { path: '/pages/a' }, query: { pageType: '1', id: '1' } })
  expect(chain()).toEqual([[submenu, '/pages/a']])

  // Only 300 ms have passed since the accepted tap: this one counts because the change of page has
  // reset `acceptedAt`.
  $routeMenuNode(node({ pagePath: '/pages/b' }), { fromPage: submenu })
  await settle()
  expect(where()).toBe('/pages/b')
  await tap(node({}), { fromPage: home, isTabbarPage: true })
  expect(chain()).toEqual([[home, '/pages/a']])
})

test('an empty menu entry shows a message; an entry with `jumpType` 4 does not block the next tap', async () => {
  await tap({}, {})
  expect(modal.state).toMatchObject({
    isOpen: true,
    look: { content: '无法跳转，请联系管理员配置菜单', showCancel: false },
  })
  modal.answer('confirm')

  await tap(node({ jumpType: 4 }), { fromPage: home })
  // Calls `$routeMenuNode` directly, since `tap` would first wait until the throttle is over and
  // so prove nothing.
  $routeMenuNode(node({ jumpType: 2, pagePath: 'https://example.com', text: '外链' }), { fromPage: home })
  await settle()
  expect(chain()).toEqual([[home, webPage]])
  expect(topPage.value?.received[0]?.payload).toMatchObject({ from: home, data: { pagePath: 'https://example.com' } })
})

// Columns: name, fields of the entry, enterprises reported by the check, page after the tap, and
// whether the dialog opens. With -1 the check throws, so neither the page nor the dialog opens.
test.each([
  ['certified', { authType: 1 }, 1, '/pages/a', false],
  ['not certified', { authType: 1 }, 0, home, true],
  ['not certified, mark as text', { authType: '1' }, 0, home, true],
  ['an open entry', { authType: 0 }, 0, '/pages/a', false],
  ['a tab', { authType: 1, jumpType: 3, pagePath: '/pages/tabBars/service' }, 0, '/pages/tabBars/service', false],
  ['the check fails', { authType: 1 }, -1, home, false],
])(
  'a menu entry with `authType` 1 opens its page only for certified users, unless the page is a tab: %s',
  async (_, fields, certified, expected, isOffered) => {
    backend.certified = certified
    await tap(node(fields), { fromPage: home })
    expect(where()).toBe(expected)
    expect(modal.state.isOpen).toBe(isOffered)
    modal.answer(isOffered ? 'confirm' : '')
    await settle()
    expect(where()).toBe(isOffered ? certification : expected)
  },
)

test('the certification check loads the enterprises again if their number has changed; with `isSilent`, it shows no dialog', async () => {
  const session = useUserStore()
  const load = vi.spyOn(session, 'initUserAndMenus').mockResolvedValue([])
  expect(await verify()).toBe(true)
  expect(load).not.toHaveBeenCalled()
  // The store lists one enterprise but the backend now reports 2, so they are loaded again.
  backend.certified = 2
  expect(await verify()).toBe(true)
  expect(load).toHaveBeenCalledOnce()
  backend.certified = 0
  expect(await verify(true)).toBe(false)
  expect(modal.state.isOpen).toBe(false)
  // This check is not silent, so it opens the dialog, which must be answered before the next test.
  expect([await $verifyRoute(uncheckedAddress('/pages/a')), where()]).toEqual([false, home])
  modal.answer('cancel')
})

test('a slow certification check opens nothing once the user has gone to another page', async () => {
  let answer = () => {}
  backend.wait = new Promise(resolve => {
    answer = resolve
  })
  const passed = $verifyRoute(uncheckedAddress('/pages/a'))
  // A tab is opened without a certification check, so this tap does not wait for the pending
  // answer.
  await tap(node({ jumpType: 3, pagePath: '/pages/tabBars/service' }))
  answer()
  // The user is certified, so the result is true although `/pages/a` does not open.
  expect(await passed).toBe(true)
  await settle()
  expect(where()).toBe('/pages/tabBars/service')
})

test('a tap on an entry with a reference opens the entry that it refers to, and records the visit for that entry', async () => {
  useUserStore().menuTree = [node({ id: '7', text: '会议室', menuCode: 'rooms', pagePath: '/pages/b' })] as MenuNode[]
  await vi.advanceTimersByTimeAsync(1000)
  openMenuEntry(node({ referenceType: 1, referenceCode: 'rooms' }), { fromPage: home, visit: { moduleType: '04' } })
  await settle()
  expect(where()).toBe('/pages/b')
  expect(backend.visits).toMatchObject([{ menuId: '7', menuName: '会议室', moduleType: '04', contentId: '' }])

  // No node has this code, so the entry resolves to undefined and gets the same message as an
  // empty one. `visit: false` keeps the count of visits at one.
  openMenuEntry(node({ referenceType: 1, referenceCode: 'gone' }), { visit: false })
  expect(modal.state.isOpen).toBe(true)
  expect(backend.visits).toHaveLength(1)
  modal.answer('confirm')
})

// Columns: name, page given as `fromPage`, pages opened before the web page, and the page expected
// after going back.
test.each([
  ['a tab', home, [], home],
  ['a grid of entries', submenu, [submenu], submenu],
  ['the page below', '/pages/a', ['/pages/a'], '/pages/a'],
  ['a page that is gone', '/pages/b', ['/pages/a'], '/pages/b'],
  ['nowhere', undefined, ['/pages/a'], '/pages/a'],
])(
  'back from a web page leads to where its menu entry was tapped or, if this is unknown, to the previous page: %s',
  async (_, from, below, expected) => {
    for (const path of below) await tap(node({ pagePath: path }), {})
    await tap(node({ jumpType: 1 }), { fromPage: from })
    const steps = chain().length
    topPage.value?.hooks.backPress.add(() => backAlongChain(lastStepTo(webPage)))
    pressBack('key')
    await settle()
    expect(where()).toBe(expected)
    // Going back to a known origin also removes the web page's step from the chain. For "a page
    // that is gone", the chain grows to 2 entries and ends with 1; without an origin it keeps
    // both.
    expect(chain()).toHaveLength(from ? steps - 1 : steps)
    await goBack(9)
  },
)
