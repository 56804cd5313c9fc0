import { canGoBack, pressBack, topPage, type PageEntry } from '@/platform'
import { closeOverlay, hasOverlay } from '@/platform/history'
import { shell } from '@/platform/shell'

const edge = 24
/** A flick: too far for a tap, and so fast in px per ms. */
const shortestFlick = 30
const slowestFlick = 0.4

/** Browsers on iOS go back by the same swipe, and no page can keep them from it. */
const isBrowsers = !shell() && globalThis.CSS?.supports('-webkit-touch-callout', 'none')

interface Swipe {
  page: PageEntry
  from: Touch
  time: number
  distance: number
  /** A thumb that scrolls moves aside, too. */
  down: number
  /** The page stays where it is under a sheet, which goes first. */
  isCovered: boolean
}

/** A strip that can still be drawn to the right. */
function isStrip(element: Element | null): boolean {
  return !!element && (element.scrollLeft > 0 || isStrip(element.parentElement))
}

/** The page follows the finger from the left edge; past a third of the width, or after a flick, it goes back. */
export function useSwipeBack() {
  let swipe: Swipe | undefined

  function letGo() {
    if (swipe) swipe.page.state.aside = 0
    swipe = undefined
  }

  function begin({ touches, timeStamp, target, currentTarget }: TouchEvent): Swipe | undefined {
    const [from, page] = [touches[0], topPage.value]
    const column = (currentTarget as HTMLElement).getBoundingClientRect().left
    const isBlocked = isBrowsers || !canGoBack.value || page?.window.noSwipeBack || page?.route.transparent
    if (touches.length > 1 || !from || !page || isBlocked || from.clientX - column >= edge) return undefined
    if (isStrip(target as Element)) return undefined
    return { page, from, time: timeStamp, distance: 0, down: 0, isCovered: hasOverlay() }
  }

  function follow({ touches: [touch] }: TouchEvent) {
    if (!swipe || !touch) return
    const [right, down] = [touch.clientX - swipe.from.clientX, touch.clientY - swipe.from.clientY]
    if (!swipe.distance && Math.abs(down) > Math.abs(right)) return void (swipe = undefined)
    Object.assign(swipe, { distance: Math.max(0, right), down: Math.abs(down) })
    if (!swipe.isCovered) swipe.page.state.aside = swipe.distance
  }

  return {
    touchstart(event: TouchEvent) {
      // A second finger ends what the first one has begun.
      letGo()
      swipe = begin(event)
    },
    // A carousel keeps what it takes for itself, and so does what lies around a sheet.
    touchmove: (event: TouchEvent) => !swipe?.isCovered && follow(event),
    touchmoveCapture: (event: TouchEvent) => swipe?.isCovered && follow(event),
    async touchend({ timeStamp, currentTarget }: TouchEvent) {
      if (!swipe) return
      const { page, distance, down, time } = swipe
      swipe = undefined
      const isFlick = distance > shortestFlick + 3 * down && distance / (timeStamp - time) > slowestFlick
      const isFar = distance > (currentTarget as HTMLElement).clientWidth / 3
      const isMeant = (isFlick || isFar) && page === topPage.value
      // A page that goes slides out from where the finger has left it.
      if (!isMeant || (await closeOverlay()) || pressBack('arrow') !== 'went back') page.state.aside = 0
    },
    touchcancel: letGo,
  }
}
