import type { Ref } from 'vue'
import { onBackPress } from '@/platform'

/** While the sheet is open, lets the back key close the sheet instead of leaving the page. */
export function closeOnBack(isOpen: Ref<boolean>) {
  onBackPress(() => {
    const wasOpen = isOpen.value
    isOpen.value = false
    return wasOpen
  })
}
