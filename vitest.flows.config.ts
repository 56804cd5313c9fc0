import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { BaseSequencer, type TestSpecification } from 'vitest/node'

// The local backend and the browser run in the park's time zone.
process.env.TZ = 'Asia/Shanghai'

/** Short test files that run for minutes all the same: they start first, the others follow by their size. */
const isLong = ({ moduleId }: TestSpecification) => /\/(pages|menus|seams\w*)\.test\.ts$/.test(moduleId)

class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    return [...files.filter(isLong), ...(await super.sort(files.filter(file => !isLong(file))))]
  }
}

/** Flows use the built app as a person would, in a real browser and with the local backend. */
export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['test/flows/**/*.test.ts'],
    environment: 'node',
    setupFiles: ['test/flows/setup.ts'],
    // A step that hangs fails at its own limit and says where; these limits only end what has none.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 30_000 } },
    // Each worker keeps a backend and a browser busy, too.
    maxWorkers: Math.ceil(availableParallelism() * 0.6),
    sequence: { sequencer: LongestFirst },
  },
})
