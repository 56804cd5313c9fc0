/**
 * The options of a `<van-cascader>` and the days of a `<van-calendar>` that can be chosen: Vant gives the others no
 * `tabindex`.
 */
const choices = ':is([role=menuitemradio], [role=gridcell])[tabindex]'
/**
 * Controls built from plain elements, most of them by Vant: they take the focus, but do not react to Enter and Space by
 * themselves.
 */
const plainControls = `:is([role=button], [role=radio], [role=checkbox], [role=switch], ${choices}):not(button, a)`
/**
 * Controls of a covered or locked page. `tapByKey` must leave them alone: a locked page stops the user's own clicks,
 * but not those that `click()` makes.
 */
const outOfReach = '[inert] *, [aria-busy=true] *'
/**
 * Single-line text fields in which Enter neither searches nor sends. Outside a `<form>`, Enter takes the focus from
 * them.
 */
const lines = 'input:not([type=search], [type=range], [enterkeyhint])'

/**
 * Whether Enter only accepts the word that an input method suggests. The field must then keep the focus. In this case,
 * Safari on a Mac does not set `isComposing`, but only the key code.
 */
export const confirmsInputMethod = ({ isComposing, keyCode }: KeyboardEvent) => isComposing || keyCode === 229

/**
 * Lets Tab reach all `choices` of a calendar, and those on the visible level of a cascader. By itself, Vant lets Tab
 * reach only the chosen option of a cascader.
 */
function letTabReachChoices() {
  for (const choice of document.querySelectorAll<HTMLElement>(choices)) {
    choice.tabIndex = choice.closest('[aria-hidden=true]') ? -1 : 0
  }
}

/**
 * Lets Enter and Space tap the control that has the focus, and lets Tab reach the `choices`. In a text field (`lines`),
 * Enter takes the focus away.
 */
export function tapByKey(event: KeyboardEvent) {
  if (event.key === 'Tab') letTabReachChoices()
  const control = event.target
  if (event.defaultPrevented || (event.key !== 'Enter' && event.key !== ' ')) return
  if (!(control instanceof HTMLElement)) return
  const endsLine =
    event.key === 'Enter' && control.matches(lines) && !control.closest('form') && !confirmsInputMethod(event)
  if (!endsLine && !control.matches(plainControls)) return
  // Stop the browser's own reaction: Space would scroll the page, and Enter would also press the button that gets the
  // focus through this tap.
  event.preventDefault()
  if (endsLine) control.blur()
  else if (!event.repeat && !control.matches(outOfReach)) control.click()
}
