import { watch } from 'vue'
import { lostAnswer } from '@/common/lostAnswer'
import { onSecondChance, usePageEntry } from '@/platform'

/** In milliseconds, until a list that could not be loaded is tried again. */
const pause = 5000

/**
 * Loads a list in sight anew after each lost answer, on whatever page that was lost: what was saved may be missing in it.
 * `renew` says nothing to the user, and settles also where the list does not load; `isOld` then tells that it did not.
 */
export function followLostAnswers(isOld: () => boolean, renew: () => Promise<unknown>) {
  const page = usePageEntry()
  let isRenewing = false
  let nextTry: ReturnType<typeof setTimeout> | undefined

  async function follow() {
    clearTimeout(nextTry)
    if (isRenewing || !page.state.shown) return
    isRenewing = true
    await renew()
    isRenewing = false
    if (isOld()) nextTry = setTimeout(follow, pause)
  }

  watch(lostAnswer, follow)
  onSecondChance(follow)
}
