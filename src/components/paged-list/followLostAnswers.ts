import { watch } from 'vue'
import { lostAnswer } from '@/common/lostAnswer'
import { onSecondChance, usePageEntry } from '@/platform'

/** Milliseconds until a list that did not load is tried again. Each further pause is twice as long. */
const firstPause = 5000

/**
 * After a lost answer on any page, the backend may have saved something that this list does not show. So `refresh`
 * loads the list as soon as its page is on top, and again after longer and longer pauses while `isOld` says that it has
 * not loaded since. `refresh` also runs at each return to the page, and must do nothing if the list is up to date. It
 * must not reject or show a notice: the user has not asked for this.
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
