/** Less is a bar of the browser, or a fraction of a pixel. */
const lowestKeyboard = 30
/** Where the window itself becomes shorter for it. So it does for a bar that shows again. */
const lowestLoss = 120
/** For a keyboard that leaves the window as it is. */
const closingTime = 500

const seen = globalThis.visualViewport
const isWriting = () => !!document.activeElement?.matches('input, textarea')

/** The window as it was without a keyboard. */
const full = { width: 0, height: 0 }
function measure() {
  if (!isWriting() || full.width !== innerWidth) Object.assign(full, { width: innerWidth, height: 0 })
  full.height = Math.max(full.height, innerHeight)
}

/** Pixels that the keyboard covers, or has taken from the window; 0 when it is gone. Zooming in covers nothing. */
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
 * Brings the field into the middle, with room for what opens below it. Scrolls only the boxes around it: a sheet that is
 * still sliding in would drag the page along.
 */
function reveal(field: Element) {
  for (let box = field.parentElement; box; box = box.parentElement) {
    if (!isScroller(box)) continue
    const [inner, outer] = [field.getBoundingClientRect(), box.getBoundingClientRect()]
    const toTop = inner.top - outer.top
    // Of a text that is too long, the beginning.
    const way = Math.min(toTop, toTop + (inner.height - outer.height) / 2)
    if (way > 0 || inner.bottom < outer.top) box.scrollTop += way
  }
}

let isAbove = false

/** While the app stands above the keyboard, its pages put their buttons away, but for a bar that one writes in. */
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
 * The app ends where the keyboard begins, for all browsers alike: some make the page shorter, the others push it up behind
 * the keyboard.
 */
export function standAboveKeyboard() {
  if (!seen) return
  function fit() {
    measure()
    const above = isWriting() && keyboardHeight(seen!) > 0
    // In a zoomed page it is the user who moves, and the browser that finds the field.
    if (!above || seen!.scale < 1.01) stand(seen!, above)
  }
  measure()
  seen.addEventListener('resize', fit)
  seen.addEventListener('scroll', fit)
  // A button that takes the focus is being pressed: nothing may move before that has become a tap.
  addEventListener('focusin', () => isWriting() && fit())
  addEventListener('focusout', () => setTimeout(fit, closingTime))
}

/** The app has its full height back at once, for the sheet that comes in the keyboard's place. */
export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
  if (!seen || !isAbove) return
  stand(seen, false)
  document.body.style.height = `${full.height}px`
}
