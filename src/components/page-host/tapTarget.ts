/**
 * A tap may change what a key pad, a wheel or the guide for newcomers shows. The whole element counts as one control:
 * otherwise `strayTaps.ts` might drop the next quick tap, as if it were meant for what was there before.
 */
const repeatables = '.keys, .van-picker-column, .vardo-guide'
/**
 * An element that matches this selector counts as one control with all its content. Otherwise a text or icon in it that
 * was drawn anew between two quick taps would seem to be a new control, and `strayTaps.ts` would drop the second tap.
 */
const controls =
  'button, a, label, article, [role=button], [role=tab], [role=gridcell], [role=checkbox], [role=radio], [role=switch]'
const toggles = '[aria-pressed], [aria-expanded], [aria-checked], [aria-selected]'

export const controlOf = (target: Element) => target.closest(repeatables) ?? target.closest(controls) ?? target

/**
 * The words of a button. If they have changed since the last tap, `strayTaps.ts` drops a quick second tap, which was
 * meant for the old words. Digits do not count, since a countdown changes them. Nor do the words of a toggle: a second
 * tap is to switch it back.
 */
function wordsOf(control: Element) {
  const isButton = control.matches(`:is(button, a, [role=button]):not(${toggles})`)
  return isButton ? control.textContent.replace(/\P{L}/gu, '') : ''
}

export interface Look {
  place: DOMRect
  words: string
}
export const lookOf = (control: Element): Look => ({
  place: control.getBoundingClientRect(),
  words: wordsOf(control),
})

type Point = Pick<Touch, 'clientX' | 'clientY'>

/** Returns how the controls around a tap look now, up to 48 px away in each direction. */
export function looksAround({ clientX, clientY }: Point) {
  const looks = new Map<Element, Look>()
  // Test a point every 12 px: with wider gaps, a small icon such as a back arrow could be missed.
  for (let right = -48; right <= 48; right += 12) {
    for (let down = -48; down <= 48; down += 12) {
      const hit = document.elementFromPoint(clientX + right, clientY + down)
      if (hit) looks.set(controlOf(hit), lookOf(controlOf(hit)))
    }
  }
  return looks
}

/** The place on the screen, not in the page: some browsers push the page up when the keyboard opens. */
export function onScreen({ clientX, clientY }: Point) {
  const { offsetLeft = 0, offsetTop = 0, scale = 1 } = globalThis.visualViewport ?? {}
  return { x: (clientX - offsetLeft) * scale, y: (clientY - offsetTop) * scale }
}

export function placeOnScreen(element: Element) {
  const { left, top, right, bottom } = element.getBoundingClientRect()
  return { start: onScreen({ clientX: left, clientY: top }), end: onScreen({ clientX: right, clientY: bottom }) }
}

/**
 * The text field that a tap on `target` leads to, also if the tap hits the field's label or the cross that empties it.
 * `null` if there is no such field, or if the tap hits a button or an entry of a dropdown in it.
 */
export function textFieldOf(target: Element) {
  const input = target.closest('.van-field')?.querySelector('input, textarea') ?? target
  const takesText = input.matches('input:not([readonly]), textarea:not([readonly])')
  return takesText && !target.closest('button, [role=option]') ? input : null
}

/** Whether the tap hits the cross that empties a text field. */
export const isCross = (target: Element) => target.matches('.van-field__clear')
