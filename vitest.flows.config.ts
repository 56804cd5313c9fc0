import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

// Backend and browser stand in the same park.
process.env.TZ = 'Asia/Shanghai'

/** Flows used as a person would, in a real browser, against the built app and the local backend. */
export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['test/flows/**/*.test.ts'],
    environment: 'node',
    testTimeout: 60_000,
    hookTimeout: 60_000,
    maxWorkers: 4,
  },
})
