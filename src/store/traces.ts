import { forgetSites, setBadge } from '@/platform'
import { $cache, PASS_QRCODE, PASS_QRCODE_OWNER } from './cache'

/**
 * Deletes the stored door code, for instance when the backend refuses a new one: otherwise the old one would still show
 * without a network.
 */
export function forgetDoorCode() {
  $cache.remove(PASS_QRCODE)
  $cache.remove(PASS_QRCODE_OWNER)
}

/**
 * Deletes what the next person with this phone could see or use: the door code, logins at outside sites, and the number
 * on the app's icon.
 */
export function forgetTraces() {
  forgetDoorCode()
  void Promise.all([setBadge(0), forgetSites()])
}
