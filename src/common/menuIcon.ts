import type { MenuNode } from '@/api/types'
import { failedIcon, hasFailed, markFailed } from './failedPictures'
import { firstFileAddress } from './fileAddress'

type IconNode = Partial<Pick<MenuNode, 'iconImg' | 'iconPath'>>

export const defaultMenuIcon = './static/default_menu_icon.png'

const ownIcon = (node: IconNode) => firstFileAddress(node.iconImg) || node.iconPath?.replace(/^\/(?=static\/)/, './')

/**
 * The address of a menu entry's icon: the uploaded picture, else the one in the app, else `without`. If that picture
 * did not load, the answer is `broken`.
 */
export function menuIcon(node: IconNode, without = defaultMenuIcon, broken = failedIcon) {
  const address = ownIcon(node) || without
  return hasFailed(address) ? broken : address
}

/**
 * Notes that an entry's icon did not load: every page then shows the sign for a missing picture in its place, until
 * pictures are requested again.
 */
export function markBrokenIcon(node: IconNode) {
  const address = ownIcon(node)
  if (address) markFailed(address)
}
