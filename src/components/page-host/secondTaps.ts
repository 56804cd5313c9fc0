const longestGap = 400
/** Whoever taps a field again, to paste or to correct, may find something else there: the keyboard has moved it. */
const fieldGap = 2000
/** The enter key may close the keyboard under a finger that is still typing. */
const enterGap = 600
/** Whoever goes back through several pages need not pause so long after a tap that fell. */
const backGap = 300
/** Whoever goes on tapping for so long means what is there now. */
const longestBurst = 1000
const longestDistance = 24
/** Two taps on what has not moved may still find it some pixels off: a pressed button shrinks. */
const leastMove = 8

/** What a finger hits as one thing: the texts and icons in it may be new ones. */
const things =
  'button, a, label, article, [role=button], [role=tab], [role=gridcell], [role=checkbox], [role=radio], [role=switch]'
/** What stands in them changes with each tap: the keys of a key pad, the rows of a wheel, the steps of a guide. */
const fields = '.keys, .van-picker-column, .vardo-guide'
const thingOf = (element: Element) => element.closest(fields) ?? element.closest(things) ?? element
/** What has a state of its own may have another word for it, and takes each tap all the same. */
const orders = ':is(button, a, [role=button]):not([aria-pressed], [aria-expanded], [aria-checked], [aria-selected])'
/** What a button says that it does. A number that counts on changes nothing about that. */
const wordsOf = (thing: Element) => (thing.matches(orders) ? thing.textContent.replace(/\P{L}/gu, '') : '')
/** On its way off the screen, whatever kind of thing it is. */
const leaving = '.leaving, [class*="-leave-active"]'

interface Look {
  place: DOMRect
  words: string
}
const lookOf = (thing: Element): Look => ({ place: thing.getBoundingClientRect(), words: wordsOf(thing) })

/** All that the next taps could hit, as it is now: a finger wanders over what it taps repeatedly. */
function looksAround(x: number, y: number) {
  const looks = new Map<Element, Look>()
  const reach = 2 * longestDistance
  // Close enough for the small icon of an arrow, which may be hit or missed.
  for (let right = -reach; right <= reach; right += 12) {
    for (let down = -reach; down <= reach; down += 12) {
      const hit = document.elementFromPoint(x + right, y + down)
      if (hit) looks.set(thingOf(hit), lookOf(thingOf(hit)))
    }
  }
  return looks
}

/** Where the finger is on the glass: browsers push the page up behind the keyboard. */
function placeOf({ clientX, clientY }: Pick<Touch, 'clientX' | 'clientY'>) {
  const { offsetLeft = 0, offsetTop = 0, scale = 1 } = globalThis.visualViewport ?? {}
  return { x: (clientX - offsetLeft) * scale, y: (clientY - offsetTop) * scale }
}

function onGlass(field: Element) {
  const { left, top, right, bottom } = field.getBoundingClientRect()
  const [start, end] = [
    { clientX: left, clientY: top },
    { clientX: right, clientY: bottom },
  ].map(placeOf)
  return new DOMRect(start!.x, start!.y, end!.x - start!.x, end!.y - start!.y)
}

/** The field to write in that a tap there leads to. */
function fieldAt(target: Element) {
  const input = target.closest('.van-field')?.querySelector('input, textarea') ?? target
  const isText = input.matches('input:not([readonly]), textarea:not([readonly])')
  return isText && !target.closest('button, [role=option]') ? input : null
}

let last = {
  time: -Infinity,
  x: 0,
  y: 0,
  thing: null as Element | null,
  field: null as Element | null,
  /** Where the field was on the glass. */
  fieldPlace: new DOMRect(),
  looks: new Map<Element, Look>(),
}
// Whoever has written since looks where he taps.
addEventListener('input', () => (last.field = null), { capture: true })

/** When and where the enter key was typed. */
const entered = { time: -Infinity, top: 0 }
addEventListener(
  'keydown',
  ({ key, timeStamp: time }) => {
    if (key === 'Enter') Object.assign(entered, { time, top: globalThis.visualViewport?.height ?? innerHeight })
  },
  { capture: true },
)
/** A row of taps that fell. */
const noBurst = { start: -Infinity, end: -Infinity }
let burst = noBurst

function isChanged(thing: Element) {
  const [before, now] = [last.looks.get(thing), lookOf(thing)]
  if (!before) return thing !== last.thing
  const distance = Math.hypot(now.place.x - before.place.x, now.place.y - before.place.y)
  return now.words !== before.words || (thing !== last.thing && distance > leastMove)
}

function judge(target: Element, time: number, touch: Pick<Touch, 'clientX' | 'clientY'>) {
  const thing = thingOf(target)
  const { x, y } = placeOf(touch)
  const { left, right, top, bottom } = last.fieldPlace
  // A long text is tapped again anywhere.
  const isOverField = !!last.field && !fieldAt(target) && x > left && x < right && y > top && y < bottom
  const isNear = isOverField || Math.hypot(x - last.x, y - last.y) < longestDistance
  // Another field to write in sends nothing, but its cross would empty it.
  const isWritten = fieldAt(target) && !target.matches('.van-field__clear')
  const leavesFields = last.field && !last.field.contains(target) && !isWritten
  const isHasty = isNear && time - last.time < (leavesFields ? fieldGap : longestGap)
  const isTyping = y > entered.top && time - entered.time < enterGap
  const pause = thing.matches('[data-way-out]') ? backGap : longestGap
  const isInBurst = isNear && time - burst.end < pause && time - burst.start < longestBurst
  return {
    thing,
    isHasty,
    isStray: isInBurst || isTyping || !!target.closest(leaving) || (isHasty && isChanged(thing)),
  }
}

/**
 * The second tap of a double tap was meant for what the first one has changed or left, and so is each further one of a
 * hasty finger. They count only where they hit what stood there already, such as the next key of a keyboard.
 */
export function dropStraySecondTap(event: MouseEvent) {
  // The enter key clicks, too.
  if (!event.detail) return
  const { timeStamp: time, clientX, clientY } = event
  const target = event.target as Element
  const { thing, isHasty, isStray } = judge(target, time, event)
  if (isStray) {
    burst = { start: time - burst.end < longestGap ? burst.start : time, end: time }
    event.stopPropagation()
    return
  }
  // What shows around a dialog that is leaving was not there at the first tap.
  const looks = isHasty && thing === last.thing ? last.looks : looksAround(clientX, clientY)
  const field = fieldAt(target)
  last = { time, ...placeOf(event), thing, field, fieldPlace: field ? onGlass(field) : last.fieldPlace, looks }
  burst = noBurst
}

let isStrayTouch = false

/** Some things act on the touch, before it is a click. */
export function dropStrayTouch(event: TouchEvent) {
  const [touch] = event.touches
  if (event.type === 'touchstart') isStrayTouch = judge(event.target as Element, event.timeStamp, touch!).isStray
  if (isStrayTouch) event.stopPropagation()
}

/** The press would end the writing, or go on with it in another field. */
export function dropStrayPress(event: MouseEvent) {
  if (judge(event.target as Element, event.timeStamp, event).isStray) event.preventDefault()
}

/** A locked page has refused this tap. Those that follow it fall, too, even if the lock has ended meanwhile. */
export const dropTapsAfter = ({ timeStamp }: Event) => void (burst = { start: timeStamp, end: timeStamp })
