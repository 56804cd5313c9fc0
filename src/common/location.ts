import { currentPosition, isLocationOn, requestPermission, type Position } from '@/platform'
import { settings } from '@/settings'
import { tellUser } from './modal'

/**
 * The device's position for the distances of the lists; nothing without the permission. Looking positions up is a
 * setting of the deployment: while it is off, no list shows a distance.
 */
export async function getLocation(): Promise<Position | undefined> {
  if (!(await isLocationOn())) {
    void tellUser({ content: '系统定位已关闭' })
    return undefined
  }
  if ((await requestPermission('ACCESS_FINE_LOCATION')) !== 1) return undefined
  if (!settings.usesPosition) throw '访问位置被拒绝'
  return currentPosition({}).catch(() => {
    throw '访问位置被拒绝'
  })
}
