import { reactive } from 'vue'
import { canGoBack, pressBack, topPage } from '@/platform'
import { shell } from '@/platform/shell'

const edge = 24

/** Browsers on iOS go back by the same swipe, and no page can keep them from it. */
const isBrowsers = !shell() && globalThis.CSS?.supports('-webkit-touch-callout', 'none')

/** The page follows the finger from the left edge; past a third of the width it goes back. */
export function useSwipeBack() {
  const drag = reactive({ distance: 0 })
  let start: Touch | undefined

  const listeners = {
    touchstart(event: TouchEvent) {
      const touch = event.touches[0]
      const column = (event.currentTarget as HTMLElement).getBoundingClientRect().left
      const isBlocked =
        isBrowsers || !canGoBack.value || topPage.value?.window.noSwipeBack || topPage.value?.route.transparent
      start = touch && !isBlocked && touch.clientX - column < edge ? touch : undefined
    },
    touchmove(event: TouchEvent) {
      const touch = event.touches[0]
      if (!start || !touch) return
      const isVertical = Math.abs(touch.clientY - start.clientY) > Math.abs(touch.clientX - start.clientX)
      if (!drag.distance && isVertical) start = undefined
      else drag.distance = Math.max(0, touch.clientX - start.clientX)
    },
    touchend(event: TouchEvent) {
      const isFar = drag.distance > (event.currentTarget as HTMLElement).clientWidth / 3
      start = undefined
      drag.distance = 0
      if (isFar) pressBack('arrow')
    },
    touchcancel() {
      start = undefined
      drag.distance = 0
    },
  }
  return { drag, listeners }
}
