import * as launchPage from '@/api/launchPage'
import { doWithout, networkType } from '@/platform'

/** The advertisement of the day, or nothing when there is none or the answer takes too long. */
export async function loadAdvertiseImg() {
  if ((await networkType()) === 'none') return undefined
  const answer = await launchPage.findByType({ appType: 1 }).catch(doWithout)
  return answer?.data
}
