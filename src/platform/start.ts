import { closeSplash, onInFront } from './app'
import { succeeds } from './errors'
import { standAboveKeyboard } from './keyboard'
import { setInFront } from './pageStack'
import { shell } from './shell'

/** Milliseconds after which the splash screen closes, even if no page has opened yet. */
const splashLimit = 10_000

/** Called before the app mounts: in the phone shell, storage and device data must be at hand by then. */
export async function preparePlatform() {
  onInFront(setInFront)
  standAboveKeyboard()
  if (!shell()) {
    if (!('ontouchstart' in window)) void succeeds(async () => (await import('./mouse')).playFinger())
    return
  }
  setTimeout(closeSplash, splashLimit)
  await (await import('./shellStart')).startShell()
}
