import { beforeEach } from 'vitest'
import { setClock } from './clock'

setClock()

// Optional, since tests that need the real `fetch` run in Node, without a window.
beforeEach(() => {
  globalThis.localStorage?.clear()
  globalThis.sessionStorage?.clear()
})
