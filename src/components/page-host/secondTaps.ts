const longestGap = 400
/** After a tap that fell, nobody has looked sooner at what they tap next. */
const shortestLook = 300
/** Whoever goes on tapping for so long means what is there now. */
const longestBurst = 1000
const longestDistance = 24
/** Two taps on what has not moved may still find it some pixels off: a pressed button shrinks. */
const leastMove = 8

/** What a finger hits as one thing: the texts and icons in it may be new ones. */
const things =
  'button, a, label, article, [role=button], [role=tab], [role=gridcell], [role=checkbox], [role=radio], [role=switch]'
/** What stands in them changes with each tap: the keys of a key pad, the rows of a wheel. */
const fields = '.keys, .van-picker-column'
const thingOf = (element: Element) => element.closest(fields) ?? element.closest(things) ?? element
/** On its way off the screen, whatever kind of thing it is. */
const leaving = '.leaving, [class*="-leave-active"]'

/** All that the next taps could hit, and where it stands now: a finger wanders over what it taps repeatedly. */
function placesAround(x: number, y: number) {
  const places = new Map<Element, DOMRect>()
  const reach = 2 * longestDistance
  // Close enough for the small icon of an arrow, which may be hit or missed.
  for (let right = -reach; right <= reach; right += 12) {
    for (let down = -reach; down <= reach; down += 12) {
      const hit = document.elementFromPoint(x + right, y + down)
      if (hit) places.set(thingOf(hit), thingOf(hit).getBoundingClientRect())
    }
  }
  return places
}

let last = { time: -Infinity, x: 0, y: 0, thing: null as Element | null, places: new Map<Element, DOMRect>() }
/** A row of taps that fell. */
let burst = { start: -Infinity, end: -Infinity }

function isMoved(thing: Element) {
  if (thing === last.thing) return false
  const before = last.places.get(thing)
  const now = thing.getBoundingClientRect()
  return !before || Math.hypot(now.x - before.x, now.y - before.y) > leastMove
}

function judge(target: Element, time: number, { clientX: x, clientY: y }: Pick<Touch, 'clientX' | 'clientY'>) {
  const thing = thingOf(target)
  const isNear = Math.hypot(x - last.x, y - last.y) < longestDistance
  const isHasty = isNear && time - last.time < longestGap
  const isInBurst = isNear && time - burst.end < shortestLook && time - burst.start < longestBurst
  return { thing, isHasty, isStray: isInBurst || !!target.closest(leaving) || (isHasty && isMoved(thing)) }
}

/**
 * The second tap of a double tap was meant for what the first one has changed or left, and so is each further one of a
 * hasty finger. They count only where they hit what stood there already, such as the next key of a keyboard.
 */
export function dropStraySecondTap(event: MouseEvent) {
  // The enter key clicks, too.
  if (!event.detail) return
  const { timeStamp: time, clientX: x, clientY: y } = event
  const { thing, isHasty, isStray } = judge(event.target as Element, time, event)
  if (isStray) {
    burst = { start: time - burst.end < shortestLook ? burst.start : time, end: time }
    event.stopPropagation()
    return
  }
  // What shows around a dialog that is leaving was not there at the first tap.
  const places = isHasty && thing === last.thing ? last.places : placesAround(x, y)
  last = { time, x, y, thing, places }
}

let isStrayTouch = false

/** Some things act on the touch, before it is a click. */
export function dropStrayTouch(event: TouchEvent) {
  const [touch] = event.touches
  if (event.type === 'touchstart') isStrayTouch = judge(event.target as Element, event.timeStamp, touch!).isStray
  if (isStrayTouch) event.stopPropagation()
}

/** A locked page has refused this tap. Those that follow it fall, too, even if the lock has ended meanwhile. */
export const dropTapsAfter = ({ timeStamp }: Event) => void (burst = { start: timeStamp, end: timeStamp })
