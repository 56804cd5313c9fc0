/**
 * Runs in the page. Once the screen shows an element that matches `selector`, logs the milliseconds since the last tap,
 * or since the page's start if there was no tap. The browser reports this time for `mark`, which is painted together
 * with the element.
 */
globalThis.tellWhenShown = selector => {
  const mark = Object.assign(document.createElement('i'), { textContent: '.' })
  mark.style.cssText = 'position: fixed; bottom: 0; left: 50%; z-index: 9999; font-size: 8px; pointer-events: none'
  mark.setAttribute('elementtiming', 'mark')
  new PerformanceObserver((list, observer) => {
    observer.disconnect()
    mark.remove()
    console.info('shown', list.getEntries()[0].renderTime - (globalThis.tappedAt ?? 0))
  }).observe({ type: 'element' })
  new MutationObserver((_changes, observer) => {
    if (!document.querySelector(selector)) return
    observer.disconnect()
    document.body.append(mark)
  }).observe(document, { childList: true, subtree: true, attributeFilter: ['inert', 'style'] })
}
addEventListener(
  'pointerup',
  ({ timeStamp }) => {
    globalThis.tappedAt = timeStamp
  },
  { capture: true },
)

/**
 * In milliseconds. Nobody notices a shorter pause between two frames: the browser goes on scrolling by itself, through
 * what it has painted ahead.
 */
const longestPause = 55

globalThis.countFrames = () => {
  let last = 0
  let dropped = 0
  let request = 0
  const count = now => {
    if (last && now - last > longestPause) dropped += Math.round(((now - last) * 60) / 1000) - 1
    last = now
    request = requestAnimationFrame(count)
  }
  request = requestAnimationFrame(count)
  globalThis.droppedFrames = () => {
    cancelAnimationFrame(request)
    return dropped
  }
}

/**
 * Makes the page count its unanswered requests. `untilAnswered` then waits until there have been none for two frames in
 * a row, but no longer than two seconds.
 */
globalThis.watchRequests = () => {
  const send = fetch
  let underWay = 0
  globalThis.fetch = async (...request) => {
    underWay += 1
    try {
      const response = await send(...request)
      await response.clone().arrayBuffer()
      return response
    } finally {
      underWay -= 1
    }
  }
  globalThis.untilAnswered = async () => {
    const end = performance.now() + 2000
    for (let quietFrames = 0; quietFrames < 2 && performance.now() < end;) {
      await new Promise(resolve => requestAnimationFrame(resolve))
      quietFrames = underWay ? 0 : quietFrames + 1
    }
  }
}

// Define `__name` in the browser: tsx makes functions call this helper, so those that the bench sends to the browser
// would fail without it.
globalThis.__name = value => value
