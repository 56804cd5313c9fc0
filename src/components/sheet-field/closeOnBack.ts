import type { Ref } from 'vue'
import { onBackPress } from '@/platform'

/** While a sheet or another popup is open, going back closes it instead of the page. */
export function closeOnBack(isOpen: Ref<boolean>) {
  onBackPress(() => {
    const wasOpen = isOpen.value
    isOpen.value = false
    return wasOpen
  })
}
