import type { AreaInfo } from '@/api/types'
import { hideLoading, showLoading } from '@/platform'
import { useUserStore } from '@/store'

/** Takes the user to another area with its enterprises and menus. When these cannot be had, he stays where he was. */
export async function switchArea({ id, tenantId }: AreaInfo) {
  const session = useUserStore()
  const { areaid, tenantid, currentEnterpriseId, enterpriseInfo } = session
  showLoading('正在切换')
  session.saveTenant(tenantId)
  session.saveArea(id)
  session.saveCurrentEnterpriseId('')
  session.saveEnterpriseInfo([])
  try {
    await session.initUserAndMenus({ areaId: id, tenantId, username: '' })
  } catch (failure) {
    // A new sign-in meanwhile has an area of its own.
    if (session.areaid === id) {
      session.saveTenant(tenantid)
      session.saveArea(areaid)
      session.saveCurrentEnterpriseId(currentEnterpriseId)
      session.saveEnterpriseInfo(enterpriseInfo)
    }
    throw failure
  } finally {
    hideLoading()
  }
}
