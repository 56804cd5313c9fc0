import { onScopeDispose, shallowReactive } from 'vue'
import { vibrate } from '@/platform'

const tapWindow = 200
const heartLife = 700

/** Tells one tap from several. Each further touch within the window lets a heart rise where the finger is. */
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
    // A second finger that is still down has shown its heart: it counts, and its lifting is no new tap.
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
