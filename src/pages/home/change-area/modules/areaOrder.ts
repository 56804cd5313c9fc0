import type { AreaInfo } from '@/api/types'
import { settings } from '@/settings'

/**
 * Areas whose name contains the keyword: the current area first, the others as the park lists them. The default area is
 * always included: in first place if it is the current area, otherwise in second place.
 */
export function areasInOrder(all: readonly AreaInfo[], currentId: string, keyword: string): AreaInfo[] {
  const isCurrent = ({ id }: AreaInfo) => id === currentId
  const pinned = all.find(({ areaCode }) => areaCode === settings.defaultAreaCode)
  const found = all.filter(area => area !== pinned && (area.areaName ?? '').includes(keyword))
  const rows = [...found.filter(isCurrent), ...found.filter(area => !isCurrent(area))]
  if (pinned) rows.splice(isCurrent(pinned) ? 0 : 1, 0, pinned)
  return rows
}
