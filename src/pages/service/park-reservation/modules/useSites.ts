import { findOptionList } from '@/api/parkItem'
import { parkResourceList } from '@/api/parkResource'
import { useRecord } from '@/components/loaded-view/useRecord'

/**
 * `items`: what the venue `parkId` offers (项目), such as badminton. `resources`: the courts or pitches (场地) for the
 * chosen item. They disappear as soon as another item is chosen.
 */
export function useSites(parkId: () => string, itemId: () => string) {
  const items = useRecord(() => (parkId() ? findOptionList({ parkId: parkId() }) : undefined), { reloadsOn: parkId })
  const resources = useRecord(() => (itemId() ? parkResourceList({ itemId: itemId() }) : undefined), {
    reloadsOn: itemId,
    empties: 'filter',
  })
  return { items, resources }
}
