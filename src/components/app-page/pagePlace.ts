import { onMounted, shallowRef, type ComponentPublicInstance, type ShallowRef } from 'vue'

/**
 * Finds the element to put the sheet of a field into: the page, so that both slide away together. In the field's card,
 * the sheet would be the last child, and the last row would get the line that only the rows above it have.
 */
export function usePagePlace(field: Readonly<ShallowRef<ComponentPublicInstance | HTMLElement | null>>) {
  const place = shallowRef<HTMLElement>()
  onMounted(() => {
    const element = field.value instanceof HTMLElement ? field.value : (field.value?.$el as HTMLElement | undefined)
    place.value = element?.closest<HTMLElement>('.page-view') ?? document.body
  })
  return place
}
