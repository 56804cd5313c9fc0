import { readonly, ref } from 'vue'
import { afterPaint } from '@/platform'

/**
 * False until the calling component has been painted once. Let slow parts of a page wait for it, so that the rest of
 * the page appears without delay.
 */
export function useIsPainted() {
  const isPainted = ref(false)
  void afterPaint().then(() => (isPainted.value = true))
  return readonly(isPainted)
}
