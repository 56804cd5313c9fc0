import { onMounted, shallowRef, type ComponentPublicInstance, type ShallowRef } from 'vue'

/**
 * Returns the page around a field. The field's sheet is rendered into that page, so that it slides away with the page.
 * Inside the field's card, the sheet would be the last child, and the row before it would get a dividing line.
 */
export function usePagePlace(field: Readonly<ShallowRef<ComponentPublicInstance | HTMLElement | null>>) {
  const place = shallowRef<HTMLElement>()
  onMounted(() => {
    const element = field.value instanceof HTMLElement ? field.value : (field.value?.$el as HTMLElement | undefined)
    place.value = element?.closest<HTMLElement>('.page-view') ?? document.body
  })
  return place
}
