import type { Ref } from 'vue'
import { onBackPress } from '@/platform'

/** While the sheet is open, the back key closes it and leaves the page alone. */
export function closeOnBack(isOpen: Ref<boolean>) {
  onBackPress(() => {
    const wasOpen = isOpen.value
    isOpen.value = false
    return wasOpen
  })
}
