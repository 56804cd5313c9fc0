import { brightness, onPageHide, releaseBrightness, setBrightness, usePage } from '@/platform'
import { useAppStore } from '@/store'

/** Makes the screen bright for scanners. It gets its own brightness back as soon as the page hides. */
export function useFullBrightness() {
  const page = usePage()
  // Read before the first change, however late the answer comes.
  const own = brightness()

  onPageHide(async () => {
    if (useAppStore().deviceType === '1') return releaseBrightness()
    const level = await own
    if (level > 0 && !page.isOnTop()) await setBrightness(Math.round(level * 10) / 10)
  })

  return async () => {
    await own
    if (page.isOnTop()) await setBrightness(1)
  }
}
