import * as launchPage from '@/api/launchPage'
import { doWithout, networkType } from '@/platform'

async function load() {
  if ((await networkType()) === 'none') return undefined
  const answer = await launchPage.findByType({ appType: 1 }).catch(doWithout)
  return answer?.data
}

let asked: ReturnType<typeof load> | undefined

/** Asks while the app is still being built, so that the first page waits less. */
export const askForAdvertisement = () => {
  asked = load()
}

/** The advertisement of the day, or nothing when there is none or the answer takes too long. */
export function loadAdvertiseImg() {
  const answer = asked ?? load()
  asked = undefined
  return answer
}
