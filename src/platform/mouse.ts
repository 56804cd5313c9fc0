import '@vant/touch-emulator'

const longestTap = 10
let start = { clientX: 0, clientY: 0 }

/** Wheels, carousels and lists know only fingers; on a computer the mouse plays one. */
export function playFinger() {
  addEventListener(
    'mousedown',
    event => {
      start = event
    },
    true,
  )
  // Browsers report a click after a drag as well; keys click with a `detail` of 0.
  addEventListener(
    'click',
    event => {
      const distance = Math.hypot(event.clientX - start.clientX, event.clientY - start.clientY)
      if (event.detail && distance > longestTap) event.stopPropagation()
    },
    true,
  )
  // Nor do fingers carry pictures away.
  addEventListener('dragstart', event => event.preventDefault())
}
