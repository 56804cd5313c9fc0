import { watch } from 'vue'
import { allRoutes, topPage } from '@/platform'

const likely = ['/pages/tabBars/', '/pages/home/', '/pages/service/']

const whenIdle = () =>
  new Promise<void>(resolve => {
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => resolve())
    else setTimeout(resolve, 100)
  })

async function loadLikelyPages() {
  const routes = likely.flatMap(folder => allRoutes().filter(({ path, load }) => load && path.startsWith(folder)))
  for (const { path, load } of routes) {
    await whenIdle()
    // A tap on the page tries again and tells the user.
    await load?.().catch(error => console.warn('page did not load ahead', path, error))
    // Door codes are drawn without network, too.
    if (path === '/pages/tabBars/pass') await import('@/components/code-make/drawQr').catch(() => undefined)
  }
}

/** Loads the pages that are next to the home tab one by one, so that a tap finds them there. */
export function preloadPages() {
  // While developing, every page would be compiled.
  if (import.meta.env.DEV) return
  const stop = watch(topPage, page => {
    if (page?.route.path !== '/pages/tabBars/home') return
    stop()
    void loadLikelyPages()
  })
}
