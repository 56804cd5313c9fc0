/** For each element on which a touch began: the elements around it, from the nearest on. */
const around = new WeakMap<EventTarget, EventTarget[]>()
const rest = ['touchmove', 'touchend', 'touchcancel']

function handOn(event: Event) {
  const { type, target, currentTarget: start } = event
  if (!start || target !== start) return
  if (start instanceof Node && !start.isConnected) {
    const heir = around.get(start)?.find(place => place instanceof Node && place.isConnected)
    const { touches, targetTouches, changedTouches } = event as TouchEvent
    // Not a `TouchEvent`: browsers without a touch screen lack it, and there `platform/mouse` turns the mouse into
    // touches.
    const copy = Object.assign(new Event(type, event), { touches, targetTouches, changedTouches })
    if (heir?.dispatchEvent(copy) === false) event.preventDefault()
  }
  if (type !== 'touchmove') for (const one of rest) start.removeEventListener(one, handOn)
}

/**
 * Passes the events of a touch on when the element under the finger is removed, as by a list that reloads: browsers
 * send them only to that element. The nearest one around it gets them; otherwise a pulled list would stay pulled.
 */
export function followTouch(event: TouchEvent) {
  const [start, ...places] = event.composedPath() as [EventTarget, ...EventTarget[]]
  around.set(start, places)
  // A second finger does no harm: adding the same listener to an element again has no effect.
  for (const type of rest) start.addEventListener(type, handOn, { passive: false })
}
