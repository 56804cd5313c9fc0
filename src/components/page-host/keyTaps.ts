/** Options of a sheet and days of a calendar. What cannot be chosen has no tabindex. */
const choices = ':is([role=menuitemradio], [role=gridcell])[tabindex]'
/** Vant makes them of plain elements, which take the focus, but no keys. */
const plainControls = `:is([role=button], [role=radio], [role=checkbox], [role=switch], ${choices}):not(button, a)`
/** Of a page that is covered or locked. A locked one refuses only the clicks that the browser makes. */
const outOfReach = '[inert] *, [aria-busy=true] *'
/** In no form, Enter does nothing else there. */
const lines = 'input:not([type=search], [type=range], [enterkeyhint])'

/** Such an Enter only takes the word that an input method offers. Safari on a Mac tells so by the code alone. */
export const endsWord = ({ isComposing, keyCode }: KeyboardEvent) => isComposing || keyCode === 229

/** Vant keeps them for arrow keys, which it does not hear. The columns before and after stand hidden beside a sheet's own. */
function letTabReachChoices() {
  for (const choice of document.querySelectorAll<HTMLElement>(choices)) {
    choice.tabIndex = choice.closest('[aria-hidden=true]') ? -1 : 0
  }
}

/** Enter and Space tap what has the focus; the browser does so only for real buttons. In a line, Enter ends the writing. */
export function tapByKey(event: KeyboardEvent) {
  if (event.key === 'Tab') letTabReachChoices()
  const control = event.target
  if (event.defaultPrevented || (event.key !== 'Enter' && event.key !== ' ')) return
  if (!(control instanceof HTMLElement)) return
  const endsLine = event.key === 'Enter' && control.matches(lines) && !control.closest('form') && !endsWord(event)
  if (!endsLine && !control.matches(plainControls)) return
  // Else Space would scroll, and Enter press what the tap brings the focus to.
  event.preventDefault()
  if (endsLine) control.blur()
  else if (!event.repeat && !control.matches(outOfReach)) control.click()
}
