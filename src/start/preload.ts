import { watch } from 'vue'
import { loadAhead, loadPageAhead } from '@/common/loadAhead'
import { allRoutes, topPage } from '@/platform'

/** Loads the code of the other tabs once the home tab is open. For pages behind menu entries, `v-leads-to` does so. */
export function preloadPages() {
  const stop = watch(topPage, page => {
    if (page?.route.path !== '/pages/tabBars/home') return
    stop()
    for (const { path, isTabBar } of allRoutes()) if (isTabBar) loadPageAhead(path)
    // Load the code that draws QR codes as well: a door code must also show without a network.
    loadAhead(() => import('@/components/code-make/drawQr'))
  })
}
