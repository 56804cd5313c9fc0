import { afterEach, expect, test, vi } from 'vitest'
import { openDocument } from './files'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

/** Whoever uploads a file may choose the type under which a server hands it out. */
test.each([
  ['application/pdf', true],
  ['image/png', true],
  ['image/svg+xml', false],
  ['text/html; name=plan.pdf', false],
])('a file of the type "%s" is shown in a tab: %s; else it can only be saved', async (type, isShown) => {
  const address = 'https://park.example/files/plan.pdf'
  vi.stubGlobal('fetch', async () => new Response('<script>', { headers: { 'content-type': type } }))
  const followed: string[][] = []
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    followed.push([this.target, this.download, this.href.split(':')[0]!])
  })
  await openDocument(address, 'plan.pdf')
  expect(followed).toEqual([isShown ? ['_blank', '', 'https'] : ['', 'plan.pdf', 'blob']])
})
