/*
 * Checks two edge cases of following a link: the linked record is gone, or the link names no
 * record. The first ends in a toast, the second on the item's own page.
 */
import { expect, test, vi } from 'vitest'
import type { TenantAnnouncement } from '@/api/tenantAnnouncement'
import { registerRoutes, topPage } from '@/platform'
import { relaunch } from '../../test/madeUpPages'
import { $handleRelateRoute, openAnnouncement } from './relateRoute'

// The request succeeds but brings no record. That leads to the toast, whereas a missing reply
// would show none here.
vi.mock('@/api/tenantAnnouncement', () => ({ findById: async () => ({ code: 200, data: null }) }))

test('a link to a deleted announcement tells the user so', async () => {
  await $handleRelateRoute({ infoType: '2', relateId: '1' })
  await expect.poll(() => document.querySelector('.van-toast')?.textContent).toBe('内容不存在或已下架')
})

test('an announcement that links to no record opens its own page, which shows its web page', async () => {
  const page = { load: async () => ({ default: {} }) }
  registerRoutes(['/home', '/pages/home/news/detail'].map(path => ({ path, ...page })))
  await relaunch('/home')
  // `isOutLink` is 1 and `relateId` is missing, so `linkUrl` decides: without it, nothing would
  // open.
  await openAnnouncement({ id: '1', isOutLink: 1, relateId: null, linkUrl: 'https://park.test' } as TenantAnnouncement)
  expect(topPage.value?.route.path).toBe('/pages/home/news/detail')
})
