/** What lay around the start of each touch. */
const around = new WeakMap<EventTarget, EventTarget[]>()
const rest = ['touchmove', 'touchend', 'touchcancel']

function handOn(event: Event) {
  const { type, target, currentTarget: start } = event
  if (!start || target !== start) return
  if (start instanceof Node && !start.isConnected) {
    const heir = around.get(start)?.find(place => place instanceof Node && place.isConnected)
    const { touches, targetTouches, changedTouches } = event as TouchEvent
    // No `TouchEvent`, which browsers without a touch screen do not know; there the mouse plays a finger.
    const copy = Object.assign(new Event(type, event), { touches, targetTouches, changedTouches })
    if (heir?.dispatchEvent(copy) === false) event.preventDefault()
  }
  if (type !== 'touchmove') for (const one of rest) start.removeEventListener(one, handOn)
}

/**
 * The browser tells how a touch goes on only to the element where it began, even if that has left the page meanwhile.
 * Then the nearest thing around it that is still there hears the rest, so that every gesture comes to its end.
 */
export function followTouch(event: TouchEvent) {
  const [start, ...places] = event.composedPath() as [EventTarget, ...EventTarget[]]
  around.set(start, places)
  // A second finger on the same element adds no second listener.
  for (const type of rest) start.addEventListener(type, handOn, { passive: false })
}
