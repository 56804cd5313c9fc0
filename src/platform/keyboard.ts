export function hideKeyboard() {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur()
}

/** Less is a bar of the browser, or a fraction of a pixel. */
const lowestKeyboard = 30

/** Pixels that the keyboard covers; 0 when it is gone or the window shrinks with it. Zooming in covers nothing. */
function coveredHeight({ height, scale }: VisualViewport) {
  const covered = Math.max(innerHeight, document.documentElement.clientHeight) - height * scale
  return covered > lowestKeyboard ? Math.round(covered) : 0
}

export function onKeyboardHeight(listener: (pixels: number) => void) {
  const seen = globalThis.visualViewport
  const tell = () => seen && listener(coveredHeight(seen))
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

/**
 * The app ends where the keyboard begins, and so does all that stands at its lower edge. Only some browsers make the page
 * shorter; the others push it up behind the keyboard.
 */
export function standAboveKeyboard() {
  const seen = globalThis.visualViewport
  const { style } = document.body
  let wasCovered = false
  function fit() {
    const { height, offsetTop, scale } = seen!
    const isCovered = coveredHeight(seen!) > 0
    style.height = isCovered ? `${height * scale}px` : ''
    // In a zoomed page it is the user who moves.
    if (!isCovered || scale < 1.01) style.top = isCovered ? `${offsetTop}px` : ''
    style.setProperty('--safe-bottom', isCovered ? '0px' : '')
    if (isCovered && !wasCovered && document.activeElement) reveal(document.activeElement)
    wasCovered = isCovered
  }
  seen?.addEventListener('resize', fit)
  seen?.addEventListener('scroll', fit)
}
