import { dropTapsAfter } from './secondTaps'

const waysOut = '[data-way-out], nav'
/** Controls that react to the touch itself, so that stopping the click would be too late. */
const touchControls = '.van-stepper, .van-rate, .van-slider, .van-picker, .van-field__clear, .keys'

const isIn = ({ target }: Event, places: string) => target instanceof Element && !!target.closest(places)

function refuse(event: Event) {
  // Clicks made by code pass: the back key closes a popup by one.
  if (!event.isTrusted || isIn(event, waysOut)) return
  event.preventDefault()
  event.stopPropagation()
  if (event.type === 'click') dropTapsAfter(event)
}

const refuseTouch = (event: Event) => isIn(event, touchControls) && event.stopPropagation()

/** The listeners of a page that takes no input. A finger still scrolls it, and swipes back. */
export const refusals = {
  clickCapture: refuse,
  // The press comes before the click, and would already open the keyboard for a field.
  mousedownCapture: refuse,
  focusinCapture: ({ target }: Event) =>
    (target as HTMLElement).matches('input, textarea') && (target as HTMLElement).blur(),
  touchstartCapture: refuseTouch,
  touchmoveCapture: refuseTouch,
}
