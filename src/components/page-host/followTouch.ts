/** For each element on which a touch began: the elements that contained it, beginning with the nearest. */
const around = new WeakMap<EventTarget, EventTarget[]>()
const rest = ['touchmove', 'touchend', 'touchcancel']

function handOn(event: Event) {
  const { type, target, currentTarget: start } = event
  if (!start || target !== start) return
  if (start instanceof Node && !start.isConnected) {
    const heir = around.get(start)?.find(place => place instanceof Node && place.isConnected)
    const { touches, targetTouches, changedTouches } = event as TouchEvent
    // Use a plain `Event`: some browsers on computers have no `TouchEvent`. There, `platform/mouse` makes the events of
    // a touch from those of the mouse.
    const copy = Object.assign(new Event(type, event), { touches, targetTouches, changedTouches })
    if (heir?.dispatchEvent(copy) === false) event.preventDefault()
  }
  if (type !== 'touchmove') for (const one of rest) start.removeEventListener(one, handOn)
}

/**
 * Browsers send the later events of a touch only to the element where the touch began, even if that was removed. This
 * passes them on to the nearest element around it that is still in the page. Otherwise a list that reloads while the
 * user pulls it down would stay pulled down.
 */
export function followTouch(event: TouchEvent) {
  const [start, ...places] = event.composedPath() as [EventTarget, ...EventTarget[]]
  around.set(start, places)
  // A second finger does no harm: adding the same listener to an element again has no effect.
  for (const type of rest) start.addEventListener(type, handOn, { passive: false })
}
