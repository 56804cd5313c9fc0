import { currentPosition, isLocationOn, requestPermission, type Position } from '@/platform'
import { settings } from '@/settings'
import { tellUser } from './modal'

/**
 * The device's position, from which lists show distances. Undefined if the phone's location is switched off or not
 * permitted. Rejects if the position cannot be read, or if the deployment does not use it (`usesPosition`).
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
