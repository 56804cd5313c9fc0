import { onMounted, shallowRef, type ComponentPublicInstance, type ShallowRef } from 'vue'

/**
 * Finds the page of a field, into which the field's sheet is rendered, so that both slide away together. Inside the
 * field's card, the sheet would be the last child, and the last row would get a dividing line.
 */
export function usePagePlace(field: Readonly<ShallowRef<ComponentPublicInstance | HTMLElement | null>>) {
  const place = shallowRef<HTMLElement>()
  onMounted(() => {
    const element = field.value instanceof HTMLElement ? field.value : (field.value?.$el as HTMLElement | undefined)
    place.value = element?.closest<HTMLElement>('.page-view') ?? document.body
  })
  return place
}
