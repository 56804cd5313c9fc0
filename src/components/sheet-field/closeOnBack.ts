import type { Ref } from 'vue'
import { onBackPress } from '@/platform'

/** While a sheet or another popup is open, lets the back key close it instead of leaving the page. */
export function closeOnBack(isOpen: Ref<boolean>) {
  onBackPress(() => {
    const wasOpen = isOpen.value
    isOpen.value = false
    return wasOpen
  })
}
