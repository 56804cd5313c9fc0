/**
 * When a press on a button takes the focus from a field, keeps the field's height until the press ends. Otherwise the
 * field's error message would appear at once and push the button away from under the finger, and the tap would be lost.
 * Browsers send these mouse events for a finger, too.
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
