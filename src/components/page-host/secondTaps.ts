import { topPage } from '@/platform'

const longestGap = 400
const longestDistance = 24

const buttonOf = ({ target }: Event) => (target as Element).closest('button, a')

let last = { time: -Infinity, x: 0, y: 0, page: topPage.value, button: null as Element | null }

/** The second tap of a double tap was meant for what the first one has changed or left, not for what is there now. */
export function dropStraySecondTap(event: MouseEvent) {
  const tap = {
    time: event.timeStamp,
    x: event.clientX,
    y: event.clientY,
    page: topPage.value,
    button: buttonOf(event),
  }
  const isSecond =
    event.detail && tap.time - last.time < longestGap && Math.hypot(tap.x - last.x, tap.y - last.y) < longestDistance
  const isStray = tap.page !== last.page || (last.button && tap.button !== last.button)
  if (isSecond && isStray) event.stopPropagation()
  else last = tap
}
