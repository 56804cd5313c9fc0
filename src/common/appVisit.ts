import { save } from '@/api/appVisitRecords'
import type { VisitRecord } from '@/api/types'
import { afterPaint, doWithout, platformNumbers, systemInfo } from '@/platform'
import { useAppStore, useUserStore } from '@/store'

export type Visit = Partial<Pick<VisitRecord, 'menuId' | 'menuName' | 'contentId' | 'moduleType' | 'contentName'>>

/** Reports to the backend what the user has tapped. No caller waits for that, and a failure is ignored. */
function visitAction({ menuId = '', menuName = '', contentId = '', moduleType = '', contentName = '' }: Visit) {
  const {
    appVersion,
    mobSysInfo: { deviceId, macAddr, networkType },
  } = useAppStore()
  const { brand, model, platform } = systemInfo()
  const record = {
    appType: '1',
    menuId,
    menuName,
    userName: useUserStore().userInfo.realName || undefined,
    contentId,
    appVersion,
    device: `${brand} ${model}`,
    osType: String(platformNumbers[platform] ?? ''),
    moduleType,
    contentName,
    deviceId,
    mac: macAddr,
    networkType,
    time: Date.now(),
  }
  // Send the record only after the next paint: otherwise it would delay the page that the same tap opens.
  afterPaint()
    .then(() => save(record))
    .catch(doWithout)
}

export const $appVisit = { visitAction }
