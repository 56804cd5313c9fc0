/** Vant makes them of plain elements, which take the focus, but no keys. */
const plainControls = ':is([role=button], [role=radio], [role=checkbox], [role=switch]):not(button, a)'
/** Of a page that is covered or locked. A locked one refuses only the clicks that the browser makes. */
const outOfReach = '[inert] *, [aria-busy=true] *'

/** Enter and Space tap what has the focus; the browser does so only for real buttons. */
export function tapByKey(event: KeyboardEvent) {
  const control = event.target
  if (event.defaultPrevented || (event.key !== 'Enter' && event.key !== ' ')) return
  if (!(control instanceof HTMLElement) || !control.matches(plainControls)) return
  // Else Space would scroll, and Enter press what the tap brings the focus to.
  event.preventDefault()
  if (!event.repeat && !control.matches(outOfReach)) control.click()
}
