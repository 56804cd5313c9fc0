import { afterEach, expect, test, vi } from 'vitest'
import { openDocument } from './files'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

/**
 * A file that may run scripts is saved and never opens in a tab: the tab has the app's origin, so a script could read
 * the session.
 */
test.each([
  ['application/pdf', true, 'tab'],
  ['application/pdf', false, 'plan.pdf'],
  ['image/png', true, 'tab'],
  ['image/svg+xml', true, 'plan.pdf'],
  ['text/html; name=plan.pdf', true, 'plan.pdf'],
])(
  'a document of the type "%s" (browser opens tabs: %s) opens in a tab or is saved as plan.pdf: %s',
  async (type, opens, shown) => {
    vi.stubGlobal('fetch', async () => new Response('<script>', { headers: { 'content-type': type } }))
    const seen: string[] = []
    const tab = { opener: window }
    vi.spyOn(window, 'open').mockImplementation(() => (opens && seen.push('tab') ? (tab as unknown as Window) : null))
    vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
      seen.push(this.download)
    })
    await openDocument('https://park.example/files/plan.pdf', 'plan.pdf')
    expect(seen).toEqual([shown])
    expect(tab.opener).toBe(shown === 'tab' ? null : window)
  },
)
