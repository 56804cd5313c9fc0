import type { MenuNode } from '@/api/types'
import { failedIcon, hasFailed, markFailed } from './failedPictures'
import { firstFileAddress } from './fileAddress'

type IconNode = Partial<Pick<MenuNode, 'iconImg' | 'iconPath'>>

export const defaultMenuIcon = './static/default_menu_icon.png'

const ownIcon = (node: IconNode) => firstFileAddress(node.iconImg) || node.iconPath?.replace(/^\/(?=static\/)/, './')

/**
 * The address of a menu entry's icon: the uploaded picture, else `iconPath`, else `without`. If the picture at this
 * address did not load, returns `broken` instead.
 */
export function menuIcon(node: IconNode, without = defaultMenuIcon, broken = failedIcon) {
  const address = ownIcon(node) || without
  return hasFailed(address) ? broken : address
}

/**
 * Notes that a menu entry's icon did not load: `menuIcon` then returns `broken` for this icon, until `retryPictures`
 * lets failed pictures be requested again.
 */
export function markBrokenIcon(node: IconNode) {
  const address = ownIcon(node)
  if (address) markFailed(address)
}
