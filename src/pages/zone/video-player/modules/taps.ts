import { onScopeDispose, shallowReactive } from 'vue'
import { vibrate } from '@/platform'

const tapWindow = 200
const heartLife = 700

/**
 * Tells a single tap from a double tap. Each further touch within 200 ms after the end of the first tap makes a heart
 * rise at the finger.
 */
export function useTaps(onSingle: () => void, onDouble: () => void) {
  const hearts = shallowReactive<{ key: number; x: number; y: number; angle: number }[]>([])
  let touchNum = 0
  let hasTouchedAgain = false
  let isJudged = false
  let heartCount = 0
  let timer: ReturnType<typeof setTimeout> | undefined

  function touchstartHover({ offsetX: x, offsetY: y }: Pick<PointerEvent, 'offsetX' | 'offsetY'>) {
    isJudged = false
    if (!touchNum) return
    hasTouchedAgain = true
    hearts.push({ key: ++heartCount, x, y, angle: Math.floor(81 * Math.random()) - 40 })
    setTimeout(() => hearts.shift(), heartLife)
    void vibrate()
  }

  function judge() {
    // The finger may still be down from the second tap. Lifting it must not count as a new tap.
    isJudged = hasTouchedAgain
    if (hasTouchedAgain) onDouble()
    else onSingle()
    touchNum = 0
    hasTouchedAgain = false
  }

  function tapVideoHover() {
    if (isJudged) return
    touchNum += 1
    if (touchNum === 1) timer = setTimeout(judge, tapWindow)
  }

  onScopeDispose(() => clearTimeout(timer))
  return { hearts, touchstartHover, tapVideoHover }
}
