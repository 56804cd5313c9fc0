import * as launchPage from '@/api/launchPage'
import { doWithout, networkType } from '@/platform'

/**
 * The advertisement to show when the app starts, or null if there is none. Undefined if the phone has no network, or if
 * the request fails or takes too long.
 */
export async function loadAdvertiseImg() {
  if ((await networkType()) === 'none') return undefined
  const answer = await launchPage.findByType({ appType: 1 }).catch(doWithout)
  return answer?.data
}
