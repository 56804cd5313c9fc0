import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { BaseSequencer, type TestSpecification } from 'vitest/node'

// Run the tests, the local backend and the browser in the park's time zone.
process.env.TZ = 'Asia/Shanghai'

/**
 * True for small test files that run for minutes. They must start first, or the whole run takes longer. Vitest alone
 * would start them late: until it knows how long each file runs, it begins with the largest ones.
 */
const isLong = ({ moduleId }: TestSpecification) => /\/(pages|menus|seams\w*)\.test\.ts$/.test(moduleId)

class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    return [...files.filter(isLong), ...(await super.sort(files.filter(file => !isLong(file))))]
  }
}

/** Runs the flows: tests that use the built app as a person would, in a real browser and with the local backend. */
export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['test/flows/**/*.test.ts'],
    environment: 'node',
    setupFiles: ['test/flows/setup.ts'],
    // Most waits have shorter limits of their own, whose errors say what did not come. Whatever else hangs ends after
    // these five minutes.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 30_000 } },
    // Use fewer workers than processors, since each also keeps a backend and a browser busy.
    maxWorkers: Math.ceil(availableParallelism() * 0.6),
    sequence: { sequencer: LongestFirst },
  },
})
