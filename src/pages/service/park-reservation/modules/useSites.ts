import { findOptionList } from '@/api/parkItem'
import { parkResourceList } from '@/api/parkResource'
import { useRecord } from '@/components/loaded-view/useRecord'

/**
 * The items (项目) of a venue, and the places (场地) for the chosen item. The places disappear as soon as another item is
 * chosen.
 */
export function useSites(parkId: () => string, itemId: () => string) {
  const items = useRecord(() => (parkId() ? findOptionList({ parkId: parkId() }) : undefined), { reloadsOn: parkId })
  const resources = useRecord(() => (itemId() ? parkResourceList({ itemId: itemId() }) : undefined), {
    reloadsOn: itemId,
    empties: 'filter',
  })
  return { items, resources }
}
