import { onMounted, shallowRef, type ComponentPublicInstance, type ShallowRef } from 'vue'

/**
 * The element for the sheet of a field: its page, with which it slides away. In the card of the field, the sheet would be
 * the last child, and the last row would get the line that only the rows above it have.
 */
export function usePagePlace(field: Readonly<ShallowRef<ComponentPublicInstance | HTMLElement | null>>) {
  const place = shallowRef<HTMLElement>()
  onMounted(() => {
    const element = field.value instanceof HTMLElement ? field.value : (field.value?.$el as HTMLElement | undefined)
    place.value = element?.closest<HTMLElement>('.page-view') ?? document.body
  })
  return place
}
