/** The width of the strip at the left edge, in pixels, where a swipe goes back a page instead of changing the tab. */
const edge = 24
const shortest = 60

/**
 * Listeners that report a sideways swipe: 1 for the next tab, -1 for the previous one. They ignore swipes that begin at
 * the left edge, in a carousel, or on a row that can itself be swiped.
 */
export function useSideSwipe(onSwipe: (step: 1 | -1) => void) {
  let start: Touch | undefined
  return {
    touchstartPassive(event: TouchEvent) {
      const touch = event.touches.length === 1 ? event.touches[0] : undefined
      const isTaken = (event.target as Element).closest('.van-swipe, .van-swipe-cell')
      const column = (event.currentTarget as Element).getBoundingClientRect().left
      start = touch && !isTaken && touch.clientX - column >= edge ? touch : undefined
    },
    touchend(event: TouchEvent) {
      const end = event.changedTouches[0]
      if (!start || !end) return
      const [x, y] = [end.clientX - start.clientX, end.clientY - start.clientY]
      start = undefined
      if (Math.abs(x) > shortest && Math.abs(x) > 2 * Math.abs(y)) onSwipe(x < 0 ? 1 : -1)
    },
    touchcancel() {
      start = undefined
    },
  }
}
