import type { AreaInfo } from '@/api/types'
import { settings } from '@/settings'

/**
 * The areas whose name contains the keyword, the current area first. The default area is always included, and is never
 * lower than second.
 */
export function areasInOrder(all: readonly AreaInfo[], currentId: string, keyword: string): AreaInfo[] {
  const isCurrent = ({ id }: AreaInfo) => id === currentId
  const pinned = all.find(({ areaCode }) => areaCode === settings.defaultAreaCode)
  const found = all.filter(area => area !== pinned && (area.areaName ?? '').includes(keyword))
  const rows = [...found.filter(isCurrent), ...found.filter(area => !isCurrent(area))]
  if (pinned) rows.splice(isCurrent(pinned) ? 0 : 1, 0, pinned)
  return rows
}
