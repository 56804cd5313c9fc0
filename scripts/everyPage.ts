import { existsSync } from 'node:fs'
import type { Plugin } from 'vite'
import { registeredPages } from '../sandbox/kit/pages.ts'

/** Pages are looked up by their path only when they open; a route without its file would pass unnoticed till then. */
export const everyRouteHasItsPage = (): Plugin => ({
  name: 'every-route-has-its-page',
  apply: 'build',
  buildStart() {
    const bare = registeredPages.filter(({ source }) => !existsSync(source)).map(({ path }) => path)
    if (bare.length) this.error(`Routes without a page: ${bare.join(', ')}`)
  },
})
