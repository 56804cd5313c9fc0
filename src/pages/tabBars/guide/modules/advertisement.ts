import * as launchPage from '@/api/launchPage'
import { doWithout, networkType } from '@/platform'

async function load() {
  if ((await networkType()) === 'none') return undefined
  const answer = await launchPage.findByType({ appType: 1 }).catch(doWithout)
  return answer?.data
}

let asked: ReturnType<typeof load> | undefined

/** Asks before the first page is built; the one that shows an advertisement then finds it at hand. */
export function askForAdvertisement() {
  asked = load()
  return asked
}

/** The advertisement of the day, or nothing when there is none or the answer takes too long. */
export function loadAdvertiseImg() {
  const answer = asked ?? load()
  asked = undefined
  return answer
}
