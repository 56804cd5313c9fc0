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

/** Scrolls just the box around the field: a sheet that is still sliding in would drag the page along. */
function reveal(field: Element) {
  let box = field.parentElement
  while (box && !isScroller(box)) box = box.parentElement
  if (!box) return
  const [inner, outer] = [field.getBoundingClientRect(), box.getBoundingClientRect()]
  const hidden = Math.min(inner.bottom + lowestKeyboard - outer.bottom, inner.top - outer.top)
  if (hidden > 0) box.scrollTop += hidden
}

/**
 * The app ends where the keyboard begins, and so does all that stands at its lower edge. Only some browsers make the page
 * shorter; the others push it up behind the keyboard.
 */
export function standAboveKeyboard() {
  const seen = globalThis.visualViewport
  const { style } = document.body
  function fit({ type }: Event) {
    const { height, offsetTop, scale } = seen!
    const isCovered = coveredHeight(seen!) > 0
    style.height = isCovered ? `${height * scale}px` : ''
    // In a zoomed page it is the user who moves.
    style.top = isCovered && scale < 1.01 ? `${offsetTop}px` : ''
    style.setProperty('--safe-bottom', isCovered ? '0px' : '')
    if (isCovered && type === 'resize' && document.activeElement) reveal(document.activeElement)
  }
  seen?.addEventListener('resize', fit)
  seen?.addEventListener('scroll', fit)
}
