/**
 * Called on `mousedown`, which a finger causes, too. Until the press ends, the focused field keeps its height: a new
 * error message could otherwise push the pressed button away, and the tap would be lost.
 */
export function holdLeftField() {
  const field = document.activeElement?.closest<HTMLElement>('.submit-form .van-field')
  if (!field) return
  field.style.height = `${field.getBoundingClientRect().height}px`
  field.toggleAttribute('data-message-waits', !field.querySelector('.van-field__error-message'))

  const press = new AbortController()
  const release = () => {
    press.abort()
    field.style.height = ''
    field.removeAttribute('data-message-waits')
  }
  for (const end of ['mouseup', 'dragend', 'contextmenu', 'keydown'])
    addEventListener(end, release, { capture: true, signal: press.signal })
}
