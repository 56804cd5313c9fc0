/*
 * Checks how pages open, close, hide and exchange messages, using made-up pages that are
 * registered anew before each test. The pages share one component recipe, `page`, and some add a
 * step to its setup: `/d` refuses the back key, and `/e` stores its page object in `latest` so
 * that a test can use it from outside. Each test starts on `/a`, with `log` emptied after the
 * launch. A navigation is usually followed by `flushPromises`, so that the host has rendered the
 * new page before the test looks for it.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import {
  emitAppEvent,
  goBack,
  onAppEvent,
  onBackPress,
  onMessage,
  onPageHide,
  onPageShow,
  pressBack,
  registerRoutes,
  runStep,
  topPage,
  uncheckedAddress,
  usePage,
} from '@/platform'
import { openPage, relaunch, replacePage, switchTab } from '../../../test/madeUpPages'
import PageHost from './PageHost.vue'

/**
 * Merges the names used here into the typed messages and events, for the type checker only.
 */
declare module '@/platform/messages' {
  interface PageMessages {
    'test-record': { name: string }
    'test-answer': string
  }
  interface AppEvents {
    'test-event': number
  }
}

const log: string[] = []

/**
 * A page whose button shows the query's `id`, the record from the opener and the number of taps. Each tap also answers
 * the opener. The page logs when it is shown and hidden.
 */
const page = (name: string, extra = () => {}) => ({
  load: () =>
    Promise.resolve({
      default: defineComponent({
        setup() {
          const { query, answer } = usePage()
          const taps = ref(0)
          onPageShow(() => log.push(`${name} shown`))
          onPageHide(() => log.push(`${name} hidden`))
          onMessage('test-record', record => {
            handed.value = record.name
          })
          // The listener above writes to `handed`, so it must not run before this line has been
          // reached.
          const handed = ref('')
          extra()
          return () =>
            h(
              'button',
              {
                class: name,
                onClick: () => {
                  taps.value += 1
                  answer('test-answer', `${name} ${query.id}`)
                },
              },
              `${query.id ?? ''} ${handed.value} ${taps.value}`,
            )
        },
      }),
    }),
})

let latest: ReturnType<typeof usePage>

enableAutoUnmount(afterEach)
beforeEach(async () => {
  setActivePinia(createPinia())
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  registerRoutes([
    { path: '/a', isTabBar: true, ...page('a') },
    { path: '/b', isTabBar: true, ...page('b') },
    { path: '/c', ...page('c') },
    { path: '/d', ...page('d', () => onBackPress(source => source === 'key')) },
    {
      path: '/e',
      ...page('e', () => {
        latest = usePage()
      }),
    },
    { path: '/broken', load: () => Promise.reject(new Error('offline')) },
  ])
  await relaunch('/a')
  log.length = 0
})

const top = () => topPage.value?.route.path

test('the same page opened twice keeps two states, each with its own query and record', async () => {
  const host = mount(PageHost)
  // The encoded `&` and `=` belong to the value: `1%26x%3D2` must arrive as the single id `1&x=2`,
  // not as an id and a second parameter `x`. The path also works without its leading slash.
  await openPage('c?id=1%26x%3D2', { send: { 'test-record': { name: 'first' } } })
  await flushPromises()
  await host.find('.c').trigger('click')
  await openPage('/c', { query: { id: 2 }, send: { 'test-record': { name: 'second' } } })
  await flushPromises()
  expect(host.findAll('.c').map(button => button.text())).toEqual(['1&x=2 first 1', '2 second 0'])
  // The first page must come back with its one tap still counted, which shows that it was kept and
  // not built again.
  await goBack()
  await flushPromises()
  expect(host.findAll('.c').map(button => button.text())).toEqual(['1&x=2 first 1'])
})

test('an opened page can answer its opener; a page that replaces the opened one cannot', async () => {
  const answers: string[] = []
  const host = mount(PageHost)
  await openPage('/c', { query: { id: 1 }, on: { 'test-answer': text => answers.push(text) } })
  await flushPromises()
  // Found before `goBack`, because the host no longer contains the button afterwards. The only tap
  // follows the return, so the one answer shows that even a page that has been left can still
  // reach its opener.
  const button = host.find('.c')
  await goBack()
  ;(button.element as HTMLElement).click()
  expect(answers).toEqual(['c 1'])
  await openPage('/c', { on: { 'test-answer': text => answers.push(text) } })
  await replacePage('/d')
  await flushPromises()
  // `/d` took the place of `/c`, whose opener was listening. This tap must not reach that
  // listener, so the count stays at 1.
  await host.find('.d').trigger('click')
  expect(answers).toHaveLength(1)
})

test('a page is told whenever it is shown or hidden; tab pages stay alive until `relaunch` closes all pages', async () => {
  const host = mount(PageHost)
  await flushPromises()
  for (const step of [() => openPage('/c'), goBack, () => switchTab('/b'), () => switchTab('/a')]) {
    await step()
    await flushPromises()
  }
  expect(log).toEqual([
    'a shown',
    'a hidden',
    'c shown',
    'c hidden',
    'a shown',
    'a hidden',
    'b shown',
    'b hidden',
    'a shown',
  ])
  // Both tab pages are still in the document, although only `/a` is on top.
  expect(host.findAll('.a, .b')).toHaveLength(2)
  await relaunch('/c')
  await flushPromises()
  expect(host.findAll('.a, .b')).toHaveLength(0)
})

test('going back ends at the lowest page; a page may refuse the back key but allow the back arrow', async () => {
  mount(PageHost)
  await openPage('/c')
  await openPage('/d')
  await flushPromises()
  expect([pressBack('key'), top()]).toEqual(['stayed', '/d'])
  expect([pressBack('arrow'), top()]).toEqual(['went back', '/c'])
  // Only `/c` lies above `/a`, so five steps back end after one.
  await goBack(5)
  expect([pressBack('key'), top()]).toEqual(['at the bottom', '/a'])
})

test('if a page cannot be opened, the current one stays', async () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  for (const path of ['/unknown', '/broken']) expect(await openPage(path)).toBe(false)
  expect(top()).toBe('/a')
  // Both attempts return false, but only one of them may log a warning.
  expect(warn).toHaveBeenCalledOnce()
})

test('two taps in a row open only one page', async () => {
  await Promise.all([openPage('/c'), openPage('/c')])
  // If both taps had opened a page, one step back would end on the other `/c`.
  await goBack()
  expect(top()).toBe('/a')
})

test('once the user has left a page, its `close` and `replace` do nothing', async () => {
  mount(PageHost)
  await openPage('/e')
  await flushPromises()
  await goBack()
  // `latest` still belongs to the closed `/e`. If these calls acted on whatever page is on top,
  // they would replace or close `/a`.
  await latest.replace(uncheckedAddress('/d'))
  await latest.close()
  expect(top()).toBe('/a')
  // Opening `/e` again gives `latest` a new page object. The same call now works, so the calls
  // above were ignored only because their page was gone.
  await openPage('/e')
  await flushPromises()
  await latest.replace(uncheckedAddress('/d'))
  expect(top()).toBe('/d')
})

test('on a page with tabs, a running step covers and locks only the tab on which the user began it', async () => {
  const host = mount(PageHost)
  await openPage('/e')
  await flushPromises()
  const { state } = topPage.value!
  // Switches to a tab, then returns whether the loader shows and whether the page is marked as
  // busy.
  const look = async (tab: number) => {
    state.tab = tab
    await flushPromises()
    return [host.find('.page-loader').exists(), host.find('[data-page="/e"]').attributes('aria-busy')]
  }
  // The tab must be chosen before the step begins, since the step stays bound to the tab on which
  // it began.
  state.tab = 0
  let arrive = () => {}
  const waiting = latest.locked(() => runStep(() => new Promise<void>(answer => (arrive = answer)), '加载中'))
  expect([await look(0), await look(1), await look(0)]).toEqual([
    [true, 'true'],
    [false, 'false'],
    [true, 'true'],
  ])
  // Tab 0 is showing again, and its running step keeps the user from opening another page.
  expect(await openPage('/c')).toBe(false)
  // The step ends while the other tab is showing; tab 0 must be free all the same when the user
  // returns.
  await look(1)
  arrive()
  await waiting
  expect(await look(0)).toEqual([false, 'false'])

  // This step begins on tab 0 and never ends. From tab 1 a page can still be opened.
  void runStep(() => new Promise(() => {}))
  await look(1)
  expect(await openPage('/c')).toBe(true)
})

test('the second tap of a double tap reaches no page that has only just opened', async () => {
  vi.spyOn(console, 'debug').mockImplementation(() => {})
  const host = mount(PageHost, { attachTo: document.body })
  const tap = (page: string) => host.find(page).trigger('click', { detail: 1, clientX: 100, clientY: 700 })
  const first = performance.now()
  // Freezes the time stamp of the taps, so that the first two count as simultaneous however slowly
  // the test runs.
  const time = vi.spyOn(MouseEvent.prototype, 'timeStamp', 'get').mockReturnValue(first)
  await flushPromises()
  await tap('.a')
  await openPage('/c', { query: { id: 1 } })
  await flushPromises()
  await tap('.c')
  // The text consists of the id, an empty record name and the number of taps: 0 means that the tap
  // was swallowed.
  expect(host.find('.c').text()).toBe('1  0')
  // A tap at the same point 450 ms later is a new one, and the page counts it.
  time.mockReturnValue(first + 450)
  await tap('.c')
  expect(host.find('.c').text()).toBe('1  1')
  time.mockRestore()
})

test('a listener gets app-wide events only until it stops listening', () => {
  const heard: number[] = []
  const off = onAppEvent('test-event', number => heard.push(number))
  emitAppEvent('test-event', 1)
  off()
  emitAppEvent('test-event', 2)
  expect(heard).toEqual([1])
})
