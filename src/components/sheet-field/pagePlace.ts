import { onMounted, shallowRef, type ComponentPublicInstance, type ShallowRef } from 'vue'

/**
 * Where the sheet of a field stands: in its page, with which it slides away, and not in the card, whose last row would
 * no longer be the last.
 */
export function usePagePlace(field: Readonly<ShallowRef<ComponentPublicInstance | HTMLElement | null>>) {
  const place = shallowRef<HTMLElement>()
  onMounted(() => {
    const element = field.value instanceof HTMLElement ? field.value : (field.value?.$el as HTMLElement | undefined)
    place.value = element?.closest<HTMLElement>('.page-view') ?? document.body
  })
  return place
}
