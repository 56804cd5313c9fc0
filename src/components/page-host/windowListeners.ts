import { followTouch } from './followTouch'
import { tapByKey } from './keyTaps'
import { dropStrayPress, dropStrayTap, dropStrayTouch, noteEnterKey, noteTyping } from './strayTaps'

/**
 * Starts all listeners for taps and keys that serve the whole app.
 *
 * They are on the window, since dialogs are outside the pages. If the first tap of a double tap closes a dialog,
 * `dropStrayTap` must see that tap, too, to keep the second from the page behind the dialog.
 */
export function listenOnWindow() {
  // The capture phase makes these listeners run before those of the pages.
  addEventListener('input', noteTyping, { capture: true })
  addEventListener('keydown', noteEnterKey, { capture: true })
  // `dropStrayTap` must run before the `refusals` of a locked page: they note each tap that they refuse, so that quick
  // taps after it are dropped, too. Run after them, `dropStrayTap` would forget that tap.
  addEventListener('click', dropStrayTap, { capture: true })
  addEventListener('mousedown', dropStrayPress, { capture: true })
  for (const type of ['touchstart', 'touchmove', 'touchend'] as const) {
    addEventListener(type, dropStrayTouch, { capture: true, passive: true })
  }
  addEventListener('touchstart', followTouch, { capture: true, passive: true })
  // Listen in the bubble phase: a control that handles the key itself comes first.
  addEventListener('keydown', tapByKey)
}
