/**
 * A field is left when the press begins, and its message would push away what is pressed before the press ends: the tap
 * would be lost. So the field keeps its height until then. A finger's tap, too, arrives as these mouse events.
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
