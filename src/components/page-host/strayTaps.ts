import { controlOf, isCross, lookOf, looksAround, onScreen, placeOnScreen, textFieldOf, type Look } from './tapTarget'

// All times are in ms, all distances in px.
const doubleTapTime = 400
const doubleTapDistance = 24
/**
 * A control that has shifted by less does not count as moved: a pressed button shrinks, which shifts its corner a
 * little.
 */
const leastMove = 8

interface Tap {
  time: number
  /** Where on the screen the finger was. Unlike `clientY`, this stays the same when the keyboard pushes the page up. */
  x: number
  y: number
  target: Element
  control: Element
}

const tapOf = ({ timeStamp, target }: Event, finger: Pick<Touch, 'clientX' | 'clientY'>): Tap => ({
  time: timeStamp,
  ...onScreen(finger),
  target: target as Element,
  control: controlOf(target as Element),
})

/** The last tap that was not dropped. */
let last = {
  time: -Infinity,
  x: 0,
  y: 0,
  control: null as Element | null,
  /**
   * How the controls around this tap looked when it came. For repeated taps on one control: how they looked at the
   * first of these taps.
   */
  looks: new Map<Element, Look>(),
  /** If this tap hit a text field: where the field was. Otherwise `null`, and also once the user has typed. */
  textPlace: null as ReturnType<typeof placeOnScreen> | null,
}
export const noteTyping = () => void (last.textPlace = null)

const enterKey = { time: -Infinity, keyboardTop: 0 }
export function noteEnterKey({ key, timeStamp }: KeyboardEvent) {
  if (key !== 'Enter') return
  Object.assign(enterKey, { time: timeStamp, keyboardTop: globalThis.visualViewport?.height ?? innerHeight })
}

/**
 * `dropped` holds the times of the first and the latest tap in a quick series of dropped taps. If there is no such
 * series, it holds `noneDropped`.
 */
const noneDropped = { first: -Infinity, latest: -Infinity }
let dropped = noneDropped

/**
 * Whether the tap is near the last one. If the last one hit a text field and this one hits something else, the whole
 * area where the field was counts as near: people tap a long text at different places.
 */
function isSamePlace({ x, y, target }: Tap) {
  if (Math.hypot(x - last.x, y - last.y) < doubleTapDistance) return true
  if (!last.textPlace || textFieldOf(target)) return false
  const { start, end } = last.textPlace
  return x > start.x && x < end.x && y > start.y && y < end.y
}

/**
 * Whether the control that the tap hits has appeared, moved or changed its words since the last tap. If the last tap
 * hit the same control, only the words matter.
 */
function hitsChange({ control }: Tap) {
  const [before, now] = [last.looks.get(control), lookOf(control)]
  const isSame = control === last.control
  if (!before) return !isSame
  const distance = Math.hypot(now.place.x - before.place.x, now.place.y - before.place.y)
  return now.words !== before.words || (!isSame && distance > leastMove)
}

const hitsLeaving = ({ target }: Tap) => !!target.closest('.leaving, [class*="-leave-active"]')

/** Whether a finger that is still typing has hit the page, because the enter key has closed the keyboard under it. */
const hitsClosedKeyboard = ({ time, y }: Tap) => time - enterKey.time < 600 && y > enterKey.keyboardTop

const isDoubleTap = (tap: Tap) => tap.time - last.time < doubleTapTime && isSamePlace(tap)

/**
 * Whether the tap may have been meant for the text field that was tapped last, but hits something else, such as the
 * cross that empties a field. People tap a field again to paste or to correct, and the keyboard may have moved the page
 * meanwhile.
 */
const followsFieldTap = (tap: Tap) =>
  !!last.textPlace &&
  tap.time - last.time < 2000 &&
  isSamePlace(tap) &&
  (!textFieldOf(tap.target) || isCross(tap.target))

/**
 * Whether the tap continues a quick series of taps in which one was dropped. A series lasts for a second at most:
 * whoever still taps after that means what is on the screen by now.
 */
function followsDropped(tap: Tap) {
  // On a back arrow or a closing cross, a shorter pause ends the series: people go back through several pages quickly.
  const pause = tap.control.matches('[data-way-out]') ? 300 : doubleTapTime
  return tap.time - dropped.latest < pause && tap.time - dropped.first < 1000 && isSamePlace(tap)
}

const isRepeated = (tap: Tap) => isDoubleTap(tap) || followsFieldTap(tap)

/**
 * Why the tap counts as stray, which means that it was meant for something that has just gone. An example is the second
 * tap of a double tap on a button that closes a page. Undefined if the tap is not stray.
 */
function strayReason(tap: Tap) {
  if (hitsLeaving(tap)) return 'it hits something that is leaving the screen'
  if (hitsClosedKeyboard(tap)) return 'it hits a place that the keyboard covered until the enter key closed it'
  if (isRepeated(tap) && hitsChange(tap)) return 'the control has appeared, moved or changed since the last tap'
  if (followsDropped(tap)) return 'it quickly follows a tap that was dropped'
  return undefined
}

/** Also writes the reason to the console, to explain why a button does not react. */
function isStray({ type }: Event, tap: Tap) {
  const reason = strayReason(tap)
  if (reason) console.debug(`${type} dropped: ${reason}`)
  return !!reason
}

export function dropStrayTap(event: MouseEvent) {
  // Let clicks pass whose `detail` is 0: they come from the enter key or from code, not from a finger.
  if (!event.detail) return
  const tap = tapOf(event, event)
  const { time, x, y, target, control } = tap
  if (isStray(event, tap)) {
    dropped = { first: time - dropped.latest < doubleTapTime ? dropped.first : time, latest: time }
    event.stopPropagation()
    return
  }
  // For repeated taps on one control, keep the looks from before the first tap. New looks, taken while a dialog closes,
  // would already include what is behind the dialog, and the next tap would hit that.
  const looks = isRepeated(tap) && control === last.control ? last.looks : looksAround(event)
  const textField = textFieldOf(target)
  last = { time, x, y, control, looks, textPlace: textField && placeOnScreen(textField) }
  dropped = noneDropped
}

let isStrayTouch = false

/**
 * Stops the touch of a stray tap, too: steppers, wheels and others already react to the touch, before there is a click.
 */
export function dropStrayTouch(event: TouchEvent) {
  if (event.type === 'touchstart') isStrayTouch = isStray(event, tapOf(event, event.touches[0]!))
  if (isStrayTouch) event.stopPropagation()
}

/** Stops the press that comes before a stray click: it would close the keyboard, or open it for another field. */
export function dropStrayPress(event: MouseEvent) {
  if (isStray(event, tapOf(event, event))) event.preventDefault()
}

/**
 * Call it if a locked page has refused a tap. The quick taps that follow at the same place are then dropped, too: if
 * the page has just been unlocked, they would send the form again.
 */
export const dropTapsAfter = ({ timeStamp }: Event) => void (dropped = { first: timeStamp, latest: timeStamp })
