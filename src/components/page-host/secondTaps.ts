import { topPage } from '@/platform'

const longestGap = 400
const longestDistance = 24

let last = { time: -Infinity, x: 0, y: 0, page: topPage.value }

/** The second tap of a double tap was meant for the page that the first one has left, not for the one there now. */
export function dropStraySecondTap(event: MouseEvent) {
  const tap = { time: event.timeStamp, x: event.clientX, y: event.clientY, page: topPage.value }
  const isSecond =
    event.detail && tap.time - last.time < longestGap && Math.hypot(tap.x - last.x, tap.y - last.y) < longestDistance
  if (isSecond && tap.page !== last.page) event.stopPropagation()
  else last = tap
}
