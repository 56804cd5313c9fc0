import { watch } from 'vue'
import { onSecondChance, pageBelow, usePageEntry } from '@/platform'
import { lastStep } from '@/util/lastStep'

/** Milliseconds until a list that did not load is tried again. Each further pause is twice as long. */
const firstPause = 5000

/**
 * Calls `refresh` after a step of the user: at once if the page is on top or directly below, otherwise as soon as it
 * is. Also calls it whenever the user returns to the page or the network is back. If `isOld` still returns true then,
 * tries again after a pause. `refresh` must do nothing if the list is up to date, and never reject or show a notice.
 */
export function followSteps(isOld: () => boolean, refresh: () => Promise<unknown>) {
  const page = usePageEntry()
  let isRefreshing = false
  let nextTry: ReturnType<typeof setTimeout> | undefined
  let pause = firstPause

  async function follow() {
    clearTimeout(nextTry)
    // Include the page below: the user may go back to it before the list could load, and find a row as it was before
    // the step.
    if (isRefreshing || !(page.state.shown || pageBelow.value === page)) return
    isRefreshing = true
    await refresh()
    isRefreshing = false
    if (isOld()) {
      nextTry = setTimeout(follow, pause)
      pause *= 2
    } else pause = firstPause
  }

  watch([lastStep, pageBelow], follow)
  onSecondChance(follow)
}
