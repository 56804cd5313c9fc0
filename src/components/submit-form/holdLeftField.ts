/**
 * Called when a press begins, since the press may take the focus from a field. Keeps the field's height until the press
 * ends: otherwise the field's error message could push the pressed button away, and the tap would be lost. Browsers
 * send mouse events for a finger, too.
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
