import { forgetSites, setBadge } from '@/platform'
import { $cache, PASS_QRCODE, PASS_QRCODE_OWNER } from './cache'

/** Once the backend has said no, a lost connection must not bring the code back. */
export function forgetDoorCode() {
  $cache.remove(PASS_QRCODE)
  $cache.remove(PASS_QRCODE_OWNER)
}

/** What whoever holds the phone next could use in the user's name. */
export function forgetTraces() {
  forgetDoorCode()
  void Promise.all([setBadge(0), forgetSites()])
}
