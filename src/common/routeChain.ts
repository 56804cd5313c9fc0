import { pageBelow, readAddress, replacePage, switchTab, uncheckedAddress } from '@/platform'
import { useRootStore } from '@/store'
import type { RouteChainEntry } from '@/store/types'

/**
 * The last tap on a menu entry that opened the page `path`: which entry it was, and on which page. For pages that did
 * not get this from their opener.
 */
export const lastStepTo = (path: string) =>
  useRootStore()
    .vuex_route_chain.filter(({ to }) => to === path)
    .at(-1)

/**
 * For the `onBackPress` of a web page: goes back to the page on which its menu entry was tapped, and returns true. If
 * that page is unknown or directly below, returns false for the ordinary way back. A path with `node-menu/` counts as
 * unknown: `NodeGrid` names it by default, even for taps on other pages.
 */
export function backAlongChain(step: Partial<RouteChainEntry> | undefined): boolean {
  const from = step?.from
  if (!from) return false
  const root = useRootStore()
  root.globalVuex('vuex_route_chain', root.vuex_route_chain.slice(0, -1))
  const { path } = readAddress(from)
  if (path.includes('node-menu/') || pageBelow.value?.route.path === path) return false
  const open = path.includes('pages/tabBars') ? switchTab : replacePage
  void open(uncheckedAddress(path))
  return true
}
