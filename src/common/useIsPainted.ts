import { readonly, ref } from 'vue'
import { afterPaint } from '@/platform'

/**
 * False until the calling component was painted once. Parts that are slow to build wait for it, so that the page
 * appears at once after the tap.
 */
export function useIsPainted() {
  const isPainted = ref(false)
  void afterPaint().then(() => (isPainted.value = true))
  return readonly(isPainted)
}
