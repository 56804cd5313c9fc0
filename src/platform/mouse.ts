import '@vant/touch-emulator'

/** Pixels that the mouse may move during a click; a longer way is a drag. */
const longestTap = 10
let start = { clientX: 0, clientY: 0 }
const distanceTo = ({ clientX, clientY }: MouseEvent) => [clientX - start.clientX, clientY - start.clientY] as const

const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)

function rowAround(element: Element | null) {
  while (element && !scrollsSideways(element)) element = element.parentElement
  return element
}

/**
 * Lets the mouse drag the content of an element sideways. The event `touchcancel` makes other gestures, such as the
 * swipe back, ignore this movement.
 */
function drawRow(row: Element) {
  const left = row.scrollLeft
  const stop = new AbortController()
  let isDrawn = false
  const draw = (event: MouseEvent) => {
    const [x, y] = distanceTo(event)
    if (!isDrawn && Math.hypot(x, y) <= longestTap) return
    if (!event.buttons || (!isDrawn && Math.abs(x) < Math.abs(y))) return stop.abort()
    if (!isDrawn) row.dispatchEvent(new Event('touchcancel', { bubbles: true }))
    isDrawn = true
    row.scrollTo({ left: left - x, behavior: 'instant' })
  }
  addEventListener('mousemove', draw, { signal: stop.signal })
  addEventListener('mouseup', () => stop.abort(), { signal: stop.signal })
}

/**
 * Lets the mouse of a computer do what a finger does. The imported emulator turns its movements into touch events, to
 * which carousels and pickers react. Wide rows do not, so `drawRow` scrolls them.
 */
export function playFinger() {
  addEventListener(
    'mousedown',
    event => {
      start = event
      const row = rowAround(event.target as Element)
      if (row) drawRow(row)
    },
    true,
  )
  // Browsers also send a click at the end of a drag: stop it. Let clicks by a key pass, whose `detail` is 0.
  addEventListener(
    'click',
    event => {
      if (event.detail && Math.hypot(...distanceTo(event)) > longestTap) event.stopPropagation()
    },
    true,
  )
  // Forbid the browser's own dragging: the mouse would pull pictures out of the page, which a finger does not do.
  addEventListener('dragstart', event => event.preventDefault())
}
