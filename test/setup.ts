import { beforeEach } from 'vitest'

// Tests that need the real `fetch` run without a window.
beforeEach(() => {
  globalThis.localStorage?.clear()
  globalThis.sessionStorage?.clear()
})
