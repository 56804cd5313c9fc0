/*
 * Runs real builds under stubbed environment variables and checks the result in memory. One helper
 * builds for a given backend address, and another searches the output for the signs in `played`: a
 * park's address must give none of them, an empty address all of them. Other cases check when
 * `version.txt` is emitted, and that the build script stops with a reason if the address is
 * unusable. The variables must be set before a build starts, and are restored after each test.
 */
import { spawnSync } from 'node:child_process'
import { build, type Rolldown } from 'vite'
import { afterEach, expect, test, vi } from 'vitest'
import { versionFile } from '../../scripts/versionFile'

/**
 * The build with an empty address must contain each of these. A sign that no longer occurs in the
 * code thus fails the test, instead of making the search for a park's build pass without proving
 * anything.
 */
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

/**
 * Makes the build include the printer's module even if no page uses it, so that the test also searches this module for
 * stand-ins.
 */
const rolldownOptions = {
  input: ['index.html', 'src/platform/labelPrinter.ts'],
  preserveEntrySignatures: 'allow-extension' as const,
}

async function outputFor(apiBaseUrl: string) {
  vi.stubEnv('VITE_API_BASE_URL', apiBaseUrl)
  const { output } = (await build({
    logLevel: 'error',
    build: { write: false, rolldownOptions },
  })) as Rolldown.RolldownOutput
  return output
}

function playedIn(output: Rolldown.RolldownOutput['output']) {
  // An asset is searched by name only, a chunk by its code as well.
  const all = output.map(file => file.fileName + (file.type === 'chunk' ? file.code : '')).join()
  return played.filter(sign => all.includes(sign))
}

afterEach(() => vi.unstubAllEnvs())

test('a build for a park has the park’s name and contact and no stand-ins; a build for the local backend has every stand-in', async () => {
  vi.stubEnv('VITE_APP_NAME', '云谷 & "Co"')
  vi.stubEnv('VITE_CONTACT_MAIL', 'help@park.example')
  const output = await outputFor('https://park.example.com/customer')
  expect(playedIn(output)).toEqual([])
  const pages = output.flatMap(file =>
    file.type === 'asset' && /html$/.test(file.fileName) ? String(file.source) : [],
  )
  // Both HTML pages must have the name in escaped form, `&` as `&#38;` and `"` as `&#34;`, so that
  // such a name cannot break the markup.
  expect(pages.map(page => /<title>(.*)</.exec(page)?.[1])).toEqual(Array(2).fill('云谷 &#38; &#34;Co&#34;'))
  expect(pages.join()).toContain('联系园区运营方 help@park.example')
  expect(playedIn(await outputFor(''))).toEqual(played)
})

test.each([
  ['https://park.example.com/customer', 'a key', ['version.txt']],
  ['https://park.example.com/customer', '', []],
  ['/customer', 'a key', []],
  ['', 'a key', []],
])(
  'a build has version.txt only with a full backend address and an update key: "%s", "%s"',
  async (address, key, expected) => {
    vi.stubEnv('VITE_API_BASE_URL', address)
    vi.stubEnv('VITE_UPDATE_KEY', key)
    // Without the config file, `versionFile` is the only plugin passed in, so the list of assets
    // shows what it emits for this one small input.
    const { output } = (await build({
      configFile: false,
      logLevel: 'error',
      plugins: [versionFile('2.0.1')],
      build: { write: false, copyPublicDir: false, rolldownOptions: { input: 'src/settings.ts' } },
    })) as Rolldown.RolldownOutput
    expect(output.filter(({ type }) => type === 'asset').map(({ fileName }) => fileName)).toEqual(expected)
  },
)

test.each([
  ['', 'VITE_API_BASE_URL=https://'],
  ['park.example.com/customer', 'must begin with https://'],
])('a build for a park fails if the address of its backend is "%s"', (VITE_API_BASE_URL, reason) => {
  const env = { ...process.env, VITE_API_BASE_URL }
  const { status, stderr } = spawnSync('node', ['scripts/build.mjs', '--outDir', '/nowhere'], { env, encoding: 'utf8' })
  expect(status).toBe(1)
  expect(stderr).toContain(reason)
})
