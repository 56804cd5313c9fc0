import type { Route } from '@/platform'
import home from '@/pages/tabBars/home.vue'

const pages = new Map([['/pages/tabBars/home', home]])

/** What each start shows comes with the app itself, not as a chunk of its own. */
export const withBundledPages = (routes: Route[]) =>
  routes.map(route => {
    const page = pages.get(route.path)
    return page ? { ...route, load: async () => ({ default: page }) } : route
  })
