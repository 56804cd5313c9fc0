import { shallowRef } from 'vue'
import { getLocation } from '@/common/location'
import type { Point } from '@/platform'
import { settings } from '@/settings'

/**
 * The user's position, from which a list shows distances. `locate` looks it up, if `mayLocate` allows that. If the park
 * shows no distances (`usesPosition`), `locate` does nothing, so that the user is not asked for a permission.
 */
export function usePosition(mayLocate: () => Promise<boolean>) {
  const position = shallowRef<Point>()
  async function locate() {
    if (!settings.usesPosition || !(await mayLocate())) return
    const [found] = await Promise.allSettled([getLocation()])
    if (found.status === 'fulfilled' && found.value) position.value = found.value
  }
  return { position, locate }
}
