import '@vant/touch-emulator'

const longestTap = 10
let start = { clientX: 0, clientY: 0 }
const distanceTo = ({ clientX, clientY }: MouseEvent) => [clientX - start.clientX, clientY - start.clientY] as const

const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)

function rowAround(element: Element | null) {
  while (element && !scrollsSideways(element)) element = element.parentElement
  return element
}

/** Draws a row sideways. As with a finger, no other gesture goes on meanwhile. */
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

/** Wheels, carousels and lists know only fingers; on a computer the mouse plays one. */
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
  // Browsers report a click after a drag as well; keys click with a `detail` of 0.
  addEventListener(
    'click',
    event => {
      if (event.detail && Math.hypot(...distanceTo(event)) > longestTap) event.stopPropagation()
    },
    true,
  )
  // Nor do fingers carry pictures away.
  addEventListener('dragstart', event => event.preventDefault())
}
