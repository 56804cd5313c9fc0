import { save } from '@/api/appVisitRecords'
import type { VisitRecord } from '@/api/types'
import { systemInfo } from '@/platform'
import { useAppStore, useUserStore } from '@/store'

export type Visit = Partial<Pick<VisitRecord, 'menuId' | 'menuName' | 'contentId' | 'moduleType' | 'contentName'>>

const osTypes: Record<string, string> = { android: '1', ios: '2' }

/** Tells the backend what the user tapped; nobody waits for it, and a failure leaves no trace. */
function visitAction({ menuId = '', menuName = '', contentId = '', moduleType = '', contentName = '' }: Visit) {
  const { appVersion, mobSysInfo: { deviceId, macAddr, networkType } } = useAppStore()
  const { brand, model, platform } = systemInfo()
  save({
    appType: '1',
    menuId,
    menuName,
    userName: useUserStore().userInfo.realName || undefined,
    contentId,
    appVersion,
    device: `${brand} ${model}`,
    osType: osTypes[platform] ?? '',
    moduleType,
    contentName,
    deviceId,
    mac: macAddr,
    networkType,
    time: Date.now(),
  }).catch(() => undefined)
}

export const $appVisit = { visitAction }
