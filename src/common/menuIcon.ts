import type { MenuNode } from '@/api/types'
import { useAppStore } from '@/store'
import { firstFileUrl } from './files'

type IconNode = Partial<Pick<MenuNode, 'errorImg' | 'iconImg' | 'iconPath'>>

/** The address of an entry's icon: the uploaded picture first, then the packaged one. */
export const menuIcon = (node: IconNode, without = '/static/default_menu_icon.png') =>
  node.errorImg || firstFileUrl(node.iconImg, useAppStore().gainBaseUrl) || node.iconPath || without

/** Marks an icon that did not load; every page that shows the entry draws the fallback then. */
export function markBrokenIcon(node: IconNode) {
  node.errorImg = '/static/loading_fail.png'
}
