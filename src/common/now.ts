import { computed, shallowRef, type ShallowRef } from 'vue'
import { onInFront } from '@/platform'
import { dayText } from './dates'

const now = shallowRef(new Date())
let isRunning = false

const minuteOf = (time: Date) => Math.floor(time.getTime() / 60_000)
function follow() {
  const time = new Date()
  if (minuteOf(time) !== minuteOf(now.value)) now.value = time
}

/**
 * The present time, updated every minute. Use it for the days and times that a page offers or fills in: the page may
 * stay open overnight.
 */
export function useNow(): Readonly<ShallowRef<Date>> {
  if (!isRunning) {
    isRunning = true
    setInterval(follow, 5000)
    // Update the time when the user returns to the app, too: phones stop timers while it is in the background.
    onInFront(follow)
  }
  now.value = new Date()
  return now
}

/** Today as text "yyyy-MM-dd". Changes at midnight while a page stays open. */
export function useToday() {
  const time = useNow()
  return computed(() => dayText(time.value))
}
