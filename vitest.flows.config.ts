import { availableParallelism } from 'node:os'
import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { BaseSequencer, type TestSpecification } from 'vitest/node'

// Backend and browser stand in the same park.
process.env.TZ = 'Asia/Shanghai'

/** Short files that run for minutes; the others follow by their size. */
const isLong = ({ moduleId }: TestSpecification) => /\/(pages|menus|seams\w*)\.test\.ts$/.test(moduleId)

class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]) {
    return [...files.filter(isLong), ...(await super.sort(files.filter(file => !isLong(file))))]
  }
}

/** Flows used as a person would, in a real browser, against the built app and the local backend. */
export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  test: {
    include: ['test/flows/**/*.test.ts'],
    environment: 'node',
    setupFiles: ['test/flows/setup.ts'],
    // A step that hangs fails by its own limit and says where; these only end what has none.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: 30_000 } },
    // A flow keeps a backend and a browser busy.
    maxWorkers: Math.ceil(availableParallelism() * 0.6),
    sequence: { sequencer: LongestFirst },
  },
})
