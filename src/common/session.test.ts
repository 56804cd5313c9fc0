import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '@/store'
import { reloadSession } from './session'

test('the menus are those of the area that took the place of a lost one', async () => {
  setActivePinia(createPinia())
  const session = useUserStore()
  session.$patch({ areaid: 'lost', tenantid: 'its tenant' })
  vi.spyOn(session, 'initAreaInfo').mockImplementation(async () => {
    session.$patch({ areaid: 'next', tenantid: 'next tenant' })
    return undefined as never
  })
  const initUserAndMenus = vi.spyOn(session, 'initUserAndMenus').mockResolvedValue([])
  await reloadSession()
  expect(initUserAndMenus).toHaveBeenCalledWith({ areaId: 'next', tenantId: 'next tenant' })
})
