import { readonly, ref } from 'vue'
import { afterPaint } from '@/platform'

/** False until the screen has shown the caller once: heavy parts far down a page wait for it, and the tap does not. */
export function useIsPainted() {
  const isPainted = ref(false)
  void afterPaint().then(() => (isPainted.value = true))
  return readonly(isPainted)
}
