import { watch } from 'vue'
import { lostAnswer } from '@/common/lostAnswer'
import { onSecondChance, usePageEntry } from '@/platform'

/** Milliseconds until a list that did not load is tried again. Each further pause is twice as long. */
const firstPause = 5000

/**
 * If a save on any page gets no answer, the backend may have saved something that this list does not show. So the list
 * loads again as soon as its page is on top, and after each failure again, with longer and longer pauses. `isOld`
 * returns true until the list has loaded since the save. `refresh` must not reject, and must show no notice: the user
 * has not asked for this.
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
