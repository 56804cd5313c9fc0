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
 * The time, which goes on by the minute: for all that a page offers or begins with, since it may stand open over night.
 */
export function useNow(): Readonly<ShallowRef<Date>> {
  if (!isRunning) {
    isRunning = true
    setInterval(follow, 5000)
    // Phones stop timers while the app is in the background, so set the time on the return, too.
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
