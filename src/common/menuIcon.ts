import type { MenuNode } from '@/api/types'
import { firstFileAddress } from './fileAddress'

type IconNode = Partial<Pick<MenuNode, 'errorImg' | 'iconImg' | 'iconPath'>>

/** The address of an entry's icon: the uploaded picture first, then the packaged one. */
export const menuIcon = (node: IconNode, without = './static/default_menu_icon.png') =>
  node.errorImg || firstFileAddress(node.iconImg) || node.iconPath?.replace(/^\/(?=static\/)/, './') || without

/** An icon that did not load: every page that shows the entry draws the fallback from now on. */
export function markBrokenIcon(node: IconNode) {
  node.errorImg = './static/loading_fail.png'
}
