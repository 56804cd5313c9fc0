import * as areaServingManage from '@/api/areaServingManage'
import { usePagedList } from '@/components/paged-list/usePagedList'
import { useMenuNode } from '@/features/menu-node/useMenuNode'
import { openPage } from '@/platform'

/** Loads the service items of the menu node that has opened this page. The node's `serviceCode` selects them. */
export function useServiceItems(empties: 'reply' | 'pull') {
  const node = useMenuNode('详情').value
  const items = usePagedList(
    page =>
      node?.serviceCode
        ? areaServingManage.page({ ...page, dicId: node.serviceCode, current: '', size: '' })
        : undefined,
    { empties },
  )

  const openDetail = (record: areaServingManage.ServiceItem) =>
    node &&
    openPage('/pages/service/optional-page/list-menu-detail', {
      send: { 'channel2_list-menu-detail': { record, nodeInfo: node } },
    })

  return { node, items, openDetail }
}
