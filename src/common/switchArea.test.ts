/*
 * Checks that `switchArea` changes area, enterprise and menus as a whole or not at all. The store
 * is real and the backend's answer is mocked, so the tests compare the store's state after a
 * switch from area A to B that succeeds or fails.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { AreaInfo, EnterpriseInfo } from '@/api/types'
import { useUserStore } from '@/store'
import { switchArea } from './switchArea'

const getUserAndMenus = vi.hoisted(() => vi.fn())
vi.mock('@/api/enterpriseUser', () => ({ getUserAndMenus }))

const areas = ['A', 'B'].map(id => ({ id, tenantId: `tenant ${id}` }) as AreaInfo)
const enterprise = (enterpriseId: string) => ({ enterpriseId, certifiedStatus: 1 }) as EnterpriseInfo
/**
 * What must change together, with the enterprises as a count and the menus as their texts.
 */
const state = () => {
  const { areaid, tenantid, currentEnterpriseId, enterpriseInfo, menuTree } = useUserStore()
  return [areaid, tenantid, currentEnterpriseId, enterpriseInfo.length, menuTree.map(({ text }) => text)]
}

beforeEach(() => {
  setActivePinia(createPinia())
  Object.assign(useUserStore(), {
    areaList: areas,
    areaid: 'A',
    tenantid: 'tenant A',
    currentEnterpriseId: 'one',
    enterpriseInfo: [enterprise('one')],
    menuTree: [{ text: 'menu A' }],
  })
})

test('area, enterprise and menus change together', async () => {
  getUserAndMenus.mockResolvedValue({
    data: { menuList: [{ text: 'menu B' }], enterpriseInfo: [enterprise('two')], userInfo: {} },
  })
  await switchArea(areas[1]!)
  expect(state()).toEqual(['B', 'tenant B', 'two', 1, ['menu B']])
})

test('a failed switch restores the old area and its menus, even if the home page has already loaded those of the new area', async () => {
  // The single-use answer comes first, the lasting one serves later calls. So the request of
  // `switchArea` starts a second load, as the home page might, which fills in the menus of B; then
  // it fails itself. The old menus can return only if `switchArea` puts them back.
  getUserAndMenus
    .mockResolvedValue({ data: { menuList: [{ text: 'menu B' }], enterpriseInfo: [enterprise('two')], userInfo: {} } })
    .mockImplementationOnce(async () => {
      await useUserStore().initUserAndMenus({ areaId: 'B', tenantId: 'tenant B' })
      throw { message: 'offline' }
    })
  await expect(switchArea(areas[1]!)).rejects.toBeDefined()
  expect(state()).toEqual(['A', 'tenant A', 'one', 1, ['menu A']])
})
