import type { Route } from '@/platform'
import home from '@/pages/tabBars/home.vue'

const pages = new Map([['/pages/tabBars/home', home]])

/** Puts the home page into the file of code with which the app starts, so that it shows without loading another one. */
export const withBundledPages = (routes: Route[]) =>
  routes.map(route => {
    const page = pages.get(route.path)
    return page ? { ...route, load: async () => ({ default: page }) } : route
  })
