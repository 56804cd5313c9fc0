import type { Route } from '@/platform'
import home from '@/pages/tabBars/home.vue'

const pages = new Map([['/pages/tabBars/home', home]])

/** Puts the home page into the start's own chunk, so that it shows without another file to load. */
export const withBundledPages = (routes: Route[]) =>
  routes.map(route => {
    const page = pages.get(route.path)
    return page ? { ...route, load: async () => ({ default: page }) } : route
  })
