/** Pixels. If less of the window is covered, the reason is a bar of the browser or a rounding error, not a keyboard. */
const lowestKeyboard = 30
/**
 * Pixels. Where a keyboard makes the window shorter, it takes at least this much; the browser's address bar takes less.
 */
const lowestLoss = 120
/**
 * Milliseconds that a keyboard takes to close. This long after a field has lost the focus, `fit` corrects the app's
 * height, even without a `resize` event.
 */
const closingTime = 500

const seen = globalThis.visualViewport
const isWriting = () => !!document.activeElement?.matches('input, textarea')

/** The window's size without a keyboard, to tell how much of it a keyboard has taken. */
const full = { width: 0, height: 0 }
function measure() {
  if (!isWriting() || full.width !== innerWidth) Object.assign(full, { width: innerWidth, height: 0 })
  full.height = Math.max(full.height, innerHeight)
}

/** Pixels that the keyboard covers or has taken from the window; 0 without a keyboard. Zooming in does not count. */
function keyboardHeight({ height, scale }: VisualViewport) {
  const covered = Math.max(innerHeight, document.documentElement.clientHeight) - height * scale
  if (covered > lowestKeyboard) return Math.round(covered)
  const lost = full.height - innerHeight
  return lost > lowestLoss && 'ontouchstart' in window ? lost : 0
}

export function onKeyboardHeight(listener: (pixels: number) => void) {
  const tell = () => seen && listener(keyboardHeight(seen))
  seen?.addEventListener('resize', tell)
  return () => seen?.removeEventListener('resize', tell)
}

const isScroller = (box: Element) => /auto|scroll/.test(getComputedStyle(box).overflowY)

/**
 * If the element is below the middle or out of sight, scrolls it into the middle, so that what lies below it can be seen,
 * such as the suggestions for a field. Not by `scrollIntoView`, which would also move the page while a sheet slides.
 */
export function reveal(element: Element) {
  for (let box = element.parentElement; box; box = box.parentElement) {
    if (!isScroller(box)) continue
    const [inner, outer] = [element.getBoundingClientRect(), box.getBoundingClientRect()]
    const toTop = inner.top - outer.top
    // If the element is taller than the box in which it scrolls, show its top, not its middle.
    const way = Math.min(toTop, toTop + (inner.height - outer.height) / 2)
    if (way > 0 || inner.bottom < outer.top) box.scrollTop += way
  }
}

let isAbove = false

/**
 * Fits the app into the room above the keyboard, or gives it its full height back. While the user types, `data-writing`
 * hides the buttons at the bottom, unless the text field itself is there, in a `<footer>`.
 */
function stand({ height, offsetTop }: VisualViewport, above: boolean) {
  const { style } = document.body
  document.documentElement.toggleAttribute('data-writing', above && !document.activeElement!.closest('footer'))
  style.height = above ? `${height}px` : ''
  style.top = above ? `${offsetTop}px` : ''
  style.setProperty('--safe-bottom', above ? '0px' : '')
  if (above && !isAbove) reveal(document.activeElement!)
  isAbove = above
}

/**
 * Keeps the whole app above the keyboard, which would otherwise cover the lower part of the app in browsers that do not
 * make the window shorter.
 */
export function standAboveKeyboard() {
  if (!seen) return
  function fit() {
    measure()
    const above = isWriting() && keyboardHeight(seen!) > 0
    // If the user has zoomed in, the browser itself brings the field into view, and the app must not move.
    if (!above || seen!.scale < 1.01) stand(seen!, above)
  }
  measure()
  seen.addEventListener('resize', fit)
  seen.addEventListener('scroll', fit)
  // Move nothing when a button takes the focus: it is just being pressed, and would miss its tap.
  addEventListener('focusin', () => isWriting() && fit())
  addEventListener('focusout', () => setTimeout(fit, closingTime))
}

/**
 * Closes the keyboard. The app gets its full height immediately, not only when the keyboard has slid away: a sheet that
 * opens next needs the room.
 */
export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  if (!seen || !isAbove) return
  stand(seen, false)
  document.body.style.height = `${full.height}px`
}
