/*
 * Measures the built app in a browser and fails the process if a figure exceeds its limit. The
 * arguments choose entries of `parts`; without arguments, all of them run. The app and the empty
 * page are built first, then one server, one browser and one signed-in state serve the chosen
 * parts in turn. Each part takes its figures from a module of its own and reports them through
 * `tell`.
 */
import './bench/surroundings'
import { startServer } from '../sandbox/serve'
import { buildBoth } from './bench/emptyPage'
import { measureMemory } from './bench/memory'
import { launchBrowser } from './bench/phone'
import { measureScrolling } from './bench/scrolling'
import { signedIn, type UsedPhone } from './bench/signedIn'
import { measureStart } from './bench/start'
import { measureTaps } from './bench/taps'
import { ownFolder } from './lib/ownFolder.mjs'

// Measures the app's start, taps and scrolling at a quarter of the processor's speed, and its use of memory. `npm run
// bench -- start taps` measures only the start and the taps.
const folder = ownFolder()

/**
 * Sets the exit code instead of exiting, so the remaining parts still run and report. A value
 * equal to the limit passes; NaN does not.
 */
function tell(name: string, value: number, limit: number, note = '') {
  const isKept = value <= limit
  if (!isKept) process.exitCode = 1
  const figure = Number.isInteger(value) ? String(value) : value.toFixed(2)
  console.log(`${isKept ? '✓' : '✗'} ${name.padEnd(64)}${figure.padStart(7)}  (at most ${limit})  ${note}`)
}

const megabytes = (bytes: number) => (bytes / 2 ** 20).toFixed(1)

const parts: Record<string, (phone: UsedPhone) => Promise<void>> = {
  async start(phone) {
    const { app, still, bare } = await measureStart(folder, phone)
    const note = `${app.toFixed(0)} : ${still.toFixed(0)} ms; without the libraries beside it ${bare.toFixed(0)} ms`
    // A ratio depends less on the computer than milliseconds do: 700 ms against 500 ms gives 1.4,
    // which just passes.
    tell('Start to a usable home tab, times its finished HTML', app / still, 1.4, note)
  },
  async taps(phone) {
    for (const [name, time] of await measureTaps(phone))
      tell('Tap to the next page painted, ms', Math.round(time), 100, name)
  },
  async scrolling(phone) {
    const dropped = await measureScrolling(phone)
    tell('Frames lost in pauses over 55 ms while 1,000 rows scroll', dropped, 0, 'single late frames not counted')
  },
  async memory(phone) {
    const { first, second, pages, missed } = await measureMemory(phone)
    const note = `${megabytes(second)} : ${megabytes(first)} MB, ${pages} pages`
    tell('Memory after a second round through all pages, times the first', second / first, 1.05, note)
    // The limit of 0 makes a single missed page a failure, since pages that did not open would
    // leave the memory figure incomplete.
    if (missed.length) tell('Pages that the rounds could not open', missed.length, 0, missed.slice(0, 5).join(' '))
  },
}

const wanted = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(parts)
// Checked before the slow build. `Object.hasOwn` also rejects inherited names such as `toString`,
// which `in` would accept.
if (wanted.some(name => !Object.hasOwn(parts, name))) {
  console.error(`npm run bench -- [${Object.keys(parts).join('] [')}]`)
  process.exit(1)
}

console.log('Building the app and an empty page with its libraries ...')
await buildBoth(folder)
const server = await startServer({ folder })
const browser = await launchBrowser()
try {
  const phone = { browser, url: server.url, state: await signedIn(browser, server.url) }
  console.log('Measuring; the figures hold only on a computer that does nothing else ...\n')
  // Awaited one by one, so that the parts do not compete for the processor.
  for (const name of wanted) await parts[name](phone)
} finally {
  await browser.close()
  await server.close()
}
