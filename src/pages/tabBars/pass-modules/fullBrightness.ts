import { onScopeDispose } from 'vue'
import { brightness, onActive, onPageHide, releaseBrightness, setBrightness, usePageEntry } from '@/platform'
import { useAppStore } from '@/store'

/** Makes the screen bright for scanners. It gets its own brightness back as soon as the page or the app is left. */
export function useFullBrightness() {
  const page = usePageEntry()
  const app = useAppStore()
  // Read before the first change, however late the answer comes.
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
