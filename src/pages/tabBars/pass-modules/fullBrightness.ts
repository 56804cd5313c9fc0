import { onScopeDispose } from 'vue'
import { brightness, onActive, onPageHide, releaseBrightness, setBrightness, usePageEntry } from '@/platform'
import { useAppStore } from '@/store'

/**
 * Returns a function that makes the screen as bright as possible for scanners until the user leaves the page, except
 * while the app is in the background.
 */
export function useFullBrightness() {
  const page = usePageEntry()
  const app = useAppStore()
  // The brightness to restore on iOS; on Android, the system restores its own. Read it here, before the first change;
  // each change waits for it.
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
