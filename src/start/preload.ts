import { watch } from 'vue'
import { loadAhead, loadPageAhead } from '@/common/loadAhead'
import { allRoutes, topPage } from '@/platform'

/** Once the home tab is there, loads the other tabs ahead. Menus do the same for their entries in sight. */
export function preloadPages() {
  const stop = watch(topPage, page => {
    if (page?.route.path !== '/pages/tabBars/home') return
    stop()
    for (const { path, isTabBar } of allRoutes()) if (isTabBar) loadPageAhead(path)
    // Door codes are drawn without network, too.
    loadAhead(() => import('@/components/code-make/drawQr'))
  })
}
