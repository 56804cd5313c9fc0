import type { AreaInfo } from '@/api/types'
import { runStep } from '@/platform'
import { useUserStore } from '@/store'
import { refusalMsg } from '@/util/request'

/**
 * Switches to another area, and loads its enterprises and menus. If they do not load, switches back, and rejects with a
 * text that tells the user so.
 */
export async function switchArea({ id, tenantId }: AreaInfo) {
  const session = useUserStore()
  // Remember what to put back if the switch fails. This includes the menus: the home page is still open, and may load
  // those of the new area meanwhile.
  const { areaid, tenantid, currentEnterpriseId, enterpriseInfo, allEnterprise } = session
  const { menuTree, isManager, certifiedStatus, info, token } = session
  session.saveTenant(tenantId)
  session.saveArea(id)
  session.saveCurrentEnterpriseId('')
  session.saveEnterpriseInfo([])
  try {
    await runStep(() => session.initUserAndMenus({ areaId: id, tenantId, username: '' }), '正在切换')
  } catch (failure) {
    // Put nothing back if the user has signed out or switched the area again meanwhile.
    if (session.areaid !== id || session.token !== token) throw failure
    Object.assign(session, { areaid, tenantid, currentEnterpriseId, enterpriseInfo, allEnterprise })
    Object.assign(session, { menuTree, isManager, certifiedStatus, info })
    const reason = typeof failure === 'string' ? failure : refusalMsg(failure)
    throw `${reason || '切换失败'}，您仍在${session.currentArea?.areaName ?? '原来的园区'}`
  }
}
