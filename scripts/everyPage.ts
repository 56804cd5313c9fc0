import { existsSync } from 'node:fs'
import type { Plugin } from 'vite'
import { registeredPages } from '../sandbox/kit/pages.ts'

/** Fails the build if a route has no page. Otherwise nobody would notice before a user opens it. */
export const everyRouteHasItsPage = (): Plugin => ({
  name: 'every-route-has-its-page',
  apply: 'build',
  buildStart() {
    const bare = registeredPages.filter(({ source }) => !existsSync(source)).map(({ path }) => path)
    if (bare.length) this.error(`Routes without a page: ${bare.join(', ')}`)
  },
})
