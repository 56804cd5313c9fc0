import { dropTapsAfter } from './strayTaps'

const waysOut = '[data-way-out], nav'
/** Controls that react to the touch itself, so that stopping the click would be too late. */
const touchControls = '.van-stepper, .van-rate, .van-slider, .van-picker, .van-field__clear, .keys'

const isIn = ({ target }: Event, places: string) => target instanceof Element && !!target.closest(places)

function refuse(event: Event) {
  // Let clicks made by code pass (`isTrusted` is false): the back key closes a popup by calling `click()`.
  if (!event.isTrusted || isIn(event, waysOut)) return
  event.preventDefault()
  event.stopPropagation()
  if (event.type !== 'click') return
  console.debug('click dropped: the page is locked')
  dropTapsAfter(event)
}

const refuseTouch = (event: Event) => isIn(event, touchControls) && event.stopPropagation()

/**
 * The listeners of a page while it is locked, say because its form is being sent. They stop taps and typing, but the
 * user can still scroll, and go back.
 */
export const refusals = {
  clickCapture: refuse,
  // Stop the press, too: it comes before the click, and would already open the keyboard for a field.
  mousedownCapture: refuse,
  focusinCapture: ({ target }: Event) =>
    (target as HTMLElement).matches('input, textarea') && (target as HTMLElement).blur(),
  touchstartCapture: refuseTouch,
  touchmoveCapture: refuseTouch,
}
