import { shallowRef } from 'vue'
import { getLocation } from '@/common/location'
import type { Point } from '@/platform'

/** The user's position, once `locate` has found it. */
export function usePosition() {
  const position = shallowRef<Point>()
  async function locate() {
    const [found] = await Promise.allSettled([getLocation()])
    if (found.status === 'fulfilled' && found.value) position.value = found.value
  }
  return { position, locate }
}
