import { beforeEach } from 'vitest'
import { setClock } from './clock'

setClock()

// Allow for a missing storage: tests that need the real `fetch` run in Node, without a window.
beforeEach(() => {
  globalThis.localStorage?.clear()
  globalThis.sessionStorage?.clear()
})
