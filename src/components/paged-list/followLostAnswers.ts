import { watch } from 'vue'
import { lostAnswer } from '@/common/lostAnswer'
import { onSecondChance, usePageEntry } from '@/platform'

/** Milliseconds until a list that did not load is tried again. Each further pause is twice as long. */
const firstPause = 5000

/**
 * Calls `refresh` after a lost answer, and whenever the user returns to the page or the network is back. If `isOld`
 * still returns true then, tries again after a pause. `refresh` must do nothing if the list is up to date, and never
 * reject or show a notice.
 */
export function followLostAnswers(isOld: () => boolean, refresh: () => Promise<unknown>) {
  const page = usePageEntry()
  let isRefreshing = false
  let nextTry: ReturnType<typeof setTimeout> | undefined
  let pause = firstPause

  async function follow() {
    clearTimeout(nextTry)
    if (isRefreshing || !page.state.shown) return
    isRefreshing = true
    await refresh()
    isRefreshing = false
    if (isOld()) {
      nextTry = setTimeout(follow, pause)
      pause *= 2
    } else pause = firstPause
  }

  watch(lostAnswer, follow)
  onSecondChance(follow)
}
