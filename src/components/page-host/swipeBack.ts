import { canGoBack, pressBack, topPage, type PageEntry } from '@/platform'
import { closeOverlay, hasOverlay } from '@/platform/history'
import { shell } from '@/platform/shell'

/** A swipe back must begin within this many px of the left edge. */
const edge = 24
/**
 * A quick flick goes back even if it moves the page by less than a third of its width. It must be longer than this (in
 * px) and faster than `slowestFlick` (in px per ms).
 */
const shortestFlick = 30
const slowestFlick = 0.4

/**
 * True in browsers on iOS. They go back by the same swipe, and a page cannot prevent that. So the app's own swipe is
 * off there: otherwise two pages would close.
 */
const browserSwipes = !shell() && globalThis.CSS?.supports('-webkit-touch-callout', 'none')

interface Swipe {
  page: PageEntry
  from: Touch
  time: number
  distance: number
  /** How far the finger has moved up or down. */
  down: number
  /** Whether a sheet or dialog is open: the swipe then closes that, and the page does not follow the finger. */
  hasOpenSheet: boolean
}

/**
 * Whether the element, or one around it, is scrolled sideways: a finger that moves right then scrolls that element, and
 * the page does not go back.
 */
function isScrolledSideways(element: Element | null): boolean {
  return !!element && (element.scrollLeft > 0 || isScrolledSideways(element.parentElement))
}

/**
 * Goes back by a swipe from the left edge. The page follows the finger, and closes if it was moved by a third of its
 * width or flicked.
 */
export function useSwipeBack() {
  let swipe: Swipe | undefined

  function letGo() {
    if (swipe) swipe.page.state.aside = 0
    swipe = undefined
  }

  function begin({ touches, timeStamp, target, currentTarget }: TouchEvent): Swipe | undefined {
    const [from, page] = [touches[0], topPage.value]
    const column = (currentTarget as HTMLElement).getBoundingClientRect().left
    const isBlocked = browserSwipes || !canGoBack.value || page?.window.noSwipeBack || page?.route.transparent
    if (touches.length > 1 || !from || !page || isBlocked || from.clientX - column >= edge) return undefined
    if (isScrolledSideways(target as Element)) return undefined
    return { page, from, time: timeStamp, distance: 0, down: 0, hasOpenSheet: hasOverlay() }
  }

  function follow({ touches: [touch] }: TouchEvent) {
    if (!swipe || !touch) return
    const [right, down] = [touch.clientX - swipe.from.clientX, touch.clientY - swipe.from.clientY]
    if (!swipe.distance && Math.abs(down) > Math.abs(right)) return void (swipe = undefined)
    Object.assign(swipe, { distance: Math.max(0, right), down: Math.abs(down) })
    if (!swipe.hasOpenSheet) swipe.page.state.aside = swipe.distance
  }

  return {
    touchstart(event: TouchEvent) {
      // A second finger cancels the swipe, and the page returns to its place.
      letGo()
      swipe = begin(event)
    },
    // Listen in the bubble phase, so that a carousel on the page can keep a touch for itself. While a sheet is open,
    // listen in the capture phase: the grey around the sheet stops all touches.
    touchmove: (event: TouchEvent) => !swipe?.hasOpenSheet && follow(event),
    touchmoveCapture: (event: TouchEvent) => swipe?.hasOpenSheet && follow(event),
    async touchend({ timeStamp, currentTarget }: TouchEvent) {
      if (!swipe) return
      const { page, distance, down, time } = swipe
      swipe = undefined
      // A scrolling thumb also drifts sideways, so a flick must go over three times as far right as up or down.
      const isFlick = distance > shortestFlick + 3 * down && distance / (timeStamp - time) > slowestFlick
      const isFar = distance > (currentTarget as HTMLElement).clientWidth / 3
      const isMeant = (isFlick || isFar) && page === topPage.value
      // Move the page back to its place, unless it closes: a closing page slides out from where the finger has left it.
      if (!isMeant || (await closeOverlay()) || pressBack('arrow') !== 'went back') page.state.aside = 0
    },
    touchcancel: letGo,
  }
}
