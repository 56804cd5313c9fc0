import { existsSync } from 'node:fs'
import type { Plugin } from 'vite'
import { registeredPages } from '../sandbox/kit/pages.ts'

/**
 * Fails the build for a route without a page. Pages are looked up by their path only when they open, so nobody would
 * notice until then.
 */
export const everyRouteHasItsPage = (): Plugin => ({
  name: 'every-route-has-its-page',
  apply: 'build',
  buildStart() {
    const bare = registeredPages.filter(({ source }) => !existsSync(source)).map(({ path }) => path)
    if (bare.length) this.error(`Routes without a page: ${bare.join(', ')}`)
  },
})
