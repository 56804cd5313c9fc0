import { dropTapsAfter } from './secondTaps'

const waysOut = '[data-way-out], nav'
/** They act on a touch, before it is a click. */
const touched = '.van-stepper, .van-rate, .van-slider, .van-picker, .van-field__clear, .keys'

const isIn = ({ target }: Event, places: string) => target instanceof Element && !!target.closest(places)

function refuse(event: Event) {
  // The back key closes a popup by a click of its own making.
  if (!event.isTrusted || isIn(event, waysOut)) return
  event.preventDefault()
  event.stopPropagation()
  if (event.type === 'click') dropTapsAfter(event)
}

const refuseTouch = (event: Event) => isIn(event, touched) && event.stopPropagation()

/** The listeners of a page that takes no input. A finger still scrolls it, and swipes back. */
export const refusals = {
  clickCapture: refuse,
  // Else the press would give a field the keyboard.
  mousedownCapture: refuse,
  focusinCapture: ({ target }: Event) =>
    (target as HTMLElement).matches('input, textarea') && (target as HTMLElement).blur(),
  touchstartCapture: refuseTouch,
  touchmoveCapture: refuseTouch,
}
