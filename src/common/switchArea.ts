import type { AreaInfo } from '@/api/types'
import { runStep } from '@/platform'
import { useUserStore } from '@/store'
import { refusalMsg } from '@/util/request'

/**
 * Takes the user to another area with its enterprises and menus. When these cannot be had, they stay where they were, as
 * the rejection's text says.
 */
export async function switchArea({ id, tenantId }: AreaInfo) {
  const session = useUserStore()
  // The home below loads the new area's menus, too, and may get them while the switch fails.
  const { areaid, tenantid, currentEnterpriseId, enterpriseInfo, allEnterprise } = session
  const { menuTree, isManager, certifiedStatus, info, token } = session
  session.saveTenant(tenantId)
  session.saveArea(id)
  session.saveCurrentEnterpriseId('')
  session.saveEnterpriseInfo([])
  try {
    await runStep(() => session.initUserAndMenus({ areaId: id, tenantId, username: '' }), '正在切换')
  } catch (failure) {
    // A new sign-in meanwhile has an area of its own.
    if (session.areaid !== id || session.token !== token) throw failure
    Object.assign(session, { areaid, tenantid, currentEnterpriseId, enterpriseInfo, allEnterprise })
    Object.assign(session, { menuTree, isManager, certifiedStatus, info })
    const reason = typeof failure === 'string' ? failure : refusalMsg(failure)
    throw `${reason || '切换失败'}，您仍在${session.currentArea?.areaName ?? '原来的园区'}`
  }
}
