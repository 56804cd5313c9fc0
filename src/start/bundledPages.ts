import type { Route } from '@/platform'
import home from '@/pages/tabBars/home.vue'

const pages = new Map([['/pages/tabBars/home', home]])

/**
 * Puts the home page into the JavaScript file with which the app starts, so that this page shows without loading a
 * second file.
 */
export const withBundledPages = (routes: Route[]) =>
  routes.map(route => {
    const page = pages.get(route.path)
    return page ? { ...route, load: async () => ({ default: page }) } : route
  })
