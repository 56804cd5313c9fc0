import { spawnSync } from 'node:child_process'
import { build, type Rolldown } from 'vite'
import { afterEach, expect, test, vi } from 'vitest'

const played = [
  '/sandbox/',
  'local0parking0link0key',
  '不会产生真实扣款',
  'PlayedPaySheet',
  'playedPrinter',
  'LabelSheet',
  'played-',
  'Pixel 8',
  'openAnyPage',
]

/** The printer's module is an entry of its own, so that it is judged whether or not a page prints. */
const rolldownOptions = {
  input: ['index.html', 'src/platform/labelPrinter.ts'],
  preserveEntrySignatures: 'allow-extension' as const,
}

async function playedIn(apiBaseUrl: string) {
  vi.stubEnv('VITE_API_BASE_URL', apiBaseUrl)
  const { output } = (await build({
    logLevel: 'error',
    build: { write: false, rolldownOptions },
  })) as Rolldown.RolldownOutput
  const all = output.map(file => file.fileName + (file.type === 'chunk' ? file.code : '')).join()
  return played.filter(sign => all.includes(sign))
}

afterEach(() => vi.unstubAllEnvs())

test('only a build for the local backend holds what is played', async () => {
  expect(await playedIn('https://park.example.com/customer')).toEqual([])
  expect(await playedIn('')).toEqual(played)
})

test.each([
  ['', 'VITE_API_BASE_URL=https://'],
  ['park.example.com/customer', 'must begin with https://'],
])('the build for a park stops at the address "%s"', (VITE_API_BASE_URL, reason) => {
  const env = { ...process.env, VITE_API_BASE_URL }
  const { status, stderr } = spawnSync('node', ['scripts/build.mjs', '--outDir', '/nowhere'], { env, encoding: 'utf8' })
  expect(status).toBe(1)
  expect(stderr).toContain(reason)
})
