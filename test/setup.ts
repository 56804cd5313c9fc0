import { beforeEach } from 'vitest'
import { setClock } from './clock'

setClock()

// Tests that need the real `fetch` run without a window.
beforeEach(() => {
  globalThis.localStorage?.clear()
  globalThis.sessionStorage?.clear()
})
