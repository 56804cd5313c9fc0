import { computed, reactive, ref } from 'vue'
import { findOptionList } from '@/api/parkItem'
import { parkResourceList } from '@/api/parkResource'
import { useRecord } from '@/components/loaded-view/useRecord'

/** The items of a venue and the resources of the chosen one; another item drops the former's resources at once. */
export function useSites(parkId: () => string) {
  const itemId = ref('')
  const items = useRecord(() => (parkId() ? findOptionList({ parkId: parkId() }) : undefined), { reloadsOn: parkId })
  const resources = useRecord(() => (itemId.value ? parkResourceList({ itemId: itemId.value }) : undefined), {
    reloadsOn: itemId,
    empties: 'filter',
  })
  return reactive({
    itemId,
    items: computed(() => items.value ?? []),
    item: computed(() => items.value?.find(({ id }) => id === itemId.value)),
    resources: computed(() => resources.value ?? []),
    isLoading: computed(() => resources.state === 'loading'),
    /** Why items or resources are missing. */
    failure: computed(() => [items, resources].find(({ state }) => state === 'failed')?.failure),
    reloadItems: items.reload,
    reload: () => (items.value ? resources : items).reload(),
  })
}
