/**
 * Called when a press begins. If the press takes the focus from a field, the field is checked, and its error message
 * could push the pressed button away: the tap would be lost. So the field keeps its height until the press ends.
 * Browsers send `mousedown` and `mouseup` for a finger, too.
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
