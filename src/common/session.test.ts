/*
 * Checks that `reloadSession` reads the area only after the areas have loaded. The mocked
 * `initAreaInfo` changes the area, and the request for the menus must carry the new ids.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '@/store'
import { reloadSession } from './session'

test('a user who is moved to another area, because the old one no longer exists, gets the menus of the new area', async () => {
  setActivePinia(createPinia())
  const session = useUserStore()
  session.$patch({ areaid: 'lost', tenantid: 'its tenant' })
  vi.spyOn(session, 'initAreaInfo').mockImplementation(async () => {
    session.$patch({ areaid: 'next', tenantid: 'next tenant' })
    return undefined as never
  })
  const initUserAndMenus = vi.spyOn(session, 'initUserAndMenus').mockResolvedValue([])
  await reloadSession()
  // Ids read before `initAreaInfo` had finished would still be "lost" and "its tenant" here.
  expect(initUserAndMenus.mock.lastCall![0]).toEqual({ areaId: 'next', tenantId: 'next tenant' })
})
