/*
 * Runs `openSite` against a simulated phone whose plugin calls get scripted answers, then checks
 * the recorded calls and the callbacks. `openSite` returns before its view exists, so late results
 * are polled for. `formerIsClosed` belongs to the module and outlasts a test: a site opened here
 * first waits for the one closed in an earlier test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { enterShell } from '../../test/phoneShell'
import { forgetSites } from './app'
import { openSite } from './outsideSite'

afterEach(() => vi.unstubAllGlobals())

const look = { title: '', barColor: '#fafafa' }
const events = () => ({ left: vi.fn(), home: vi.fn(), message: vi.fn(), failed: vi.fn() })

test('a site passes on only messages of its own windows; closing the site closes all its windows', async () => {
  const phone = enterShell('ios', { 'InAppBrowser.openWebView': () => ({ id: 'first' }) })
  const on = events()
  const site = openSite('https://park.test/', look, on)
  await phone.tell('popupWindowOpened', { id: 'second', parentId: 'first' })
  await phone.tell('popupWindowOpened', { id: 'third', parentId: 'second' })
  // Takes `third` out of the site's views, so that `close` skips it below. Only the end of `first`
  // counts as leaving the site.
  await phone.tell('closeEvent', { id: 'third' })
  await phone.tell('messageFromWebview', { id: 'second', msg: 'paid' })
  await phone.tell('messageFromWebview', { id: 'first', detail: { msg: 'paid' } })
  await phone.tell('messageFromWebview', { id: 'first', rawMessage: 'paid' })
  await phone.tell('messageFromWebview', { id: 'of another page', msg: 'paid' })
  expect(on.message.mock.calls).toEqual([[{ msg: 'paid' }], [{ msg: 'paid' }], ['paid']])
  expect(on.left).not.toHaveBeenCalled()

  site.close()
  await expect.poll(() => phone.asked('InAppBrowser.close')).toMatchObject([{ id: 'second' }, { id: 'first' }])
})

test('closing a site that is still opening hides it immediately, and another site opens only after iOS has closed the first', async () => {
  const steps: string[] = []
  let isOpening = false
  enterShell('ios', {
    'InAppBrowser.openWebView': ({ url }) => {
      steps.push(`open ${url}`)
      isOpening = true
      // A close within these 400 ms is recorded as ignored. The site's own pause of 1000 ms after
      // opening outlasts them.
      setTimeout(() => {
        isOpening = false
      }, 400)
      return { id: url }
    },
    'InAppBrowser.hide': ({ id }) => void steps.push(`hide ${id}`),
    'InAppBrowser.close': ({ id }) => void steps.push(`${isOpening ? 'ignore' : 'close'} ${id}`),
  })
  // `close` replaces `formerIsClosed` at once, even before the view exists, so the next `openSite`
  // already waits for it.
  openSite('a', look, events()).close()
  openSite('b', look, events())
  await expect.poll(() => steps).toEqual(['open a', 'hide a', 'close a', 'open b'])
})

test.each(['android', 'ios'] as const)('on %s, the cookies of outside sites can be deleted', async platform => {
  const phone = enterShell(platform)
  await forgetSites()
  for (const plugin of ['CapacitorCookies', 'InAppBrowser'])
    expect(phone.asked(`${plugin}.clearAllCookies`)).toHaveLength(1)
})

test('an installed app without the native view for sites reports a failure', async () => {
  enterShell('android', { 'InAppBrowser.openWebView': () => Promise.reject({ code: 'UNIMPLEMENTED' }) })
  const on = events()
  // The failed opening yields no view: `close` then does nothing, and `formerIsClosed` still
  // settles.
  openSite('https://park.test/', look, on).close()
  await expect.poll(() => on.failed).toHaveBeenCalled()
})
