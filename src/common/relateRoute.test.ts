import { expect, test, vi } from 'vitest'
import { $handleRelateRoute } from './relateRoute'

vi.mock('@/api/tenantAnnouncement', () => ({ findById: async () => ({ code: 200, data: null }) }))

test('a link to a deleted announcement tells the user so', async () => {
  await $handleRelateRoute({ infoType: '2', relateId: '1' })
  await expect.poll(() => document.querySelector('.van-toast')?.textContent).toBe('内容不存在或已下架')
})
