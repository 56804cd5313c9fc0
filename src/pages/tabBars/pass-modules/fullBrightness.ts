import { onScopeDispose } from 'vue'
import { brightness, onActive, onPageHide, releaseBrightness, setBrightness, usePageEntry } from '@/platform'
import { useAppStore } from '@/store'

/**
 * Returns a function that sets the screen to full brightness, so that scanners can read the door code. This ends when
 * the user leaves the page, and pauses while the app is in the background.
 */
export function useFullBrightness() {
  const page = usePageEntry()
  const app = useAppStore()
  // The user's own brightness, needed to restore it on iOS. `adjust` waits for this value before it changes anything:
  // read later, it could be the app's full brightness.
  const own = brightness()
  let isWanted = false
  let isActive = true

  async function adjust() {
    const level = await own
    if (isWanted && isActive) await setBrightness(1)
    else if (app.deviceType === '1') await releaseBrightness()
    else if (level > 0) await setBrightness(Math.round(level * 10) / 10)
  }

  onPageHide(() => {
    isWanted = false
    void adjust()
  })
  onScopeDispose(
    onActive(active => {
      isActive = active
      if (isWanted) void adjust()
    }),
  )

  return async () => {
    if (!page.state.shown) return
    isWanted = true
    await adjust()
  }
}
