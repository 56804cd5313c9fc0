import './bench/surroundings'
import { startServer } from '../sandbox/serve'
import { buildBoth } from './bench/emptyPage'
import { launchBrowser, median } from './bench/phone'
import { measureMemory } from './bench/memory'
import { measureScrolling } from './bench/scrolling'
import { measureStart } from './bench/start'
import { measureTaps } from './bench/taps'
import { signedIn } from './bench/signedIn'

// How fast the app is on a processor slowed four times, the start against the home tab's finished HTML.
const folder = '.cache/bench'
console.log('Building the app and an empty page with its libraries ...')
await buildBoth(folder)
const server = await startServer({ folder })
const browser = await launchBrowser()
const phone = { browser, url: server.url, state: await signedIn(browser, server.url) }

console.log('Measuring, about two minutes ...\n')
const start = await measureStart(folder, phone)
const taps = await measureTaps(phone)
const droppedFrames = await measureScrolling(phone)
const growth = await measureMemory(phone)

const figures = [
  [
    'Start to a usable home tab, times its finished HTML',
    start.app / start.still,
    1.4,
    `${start.app.toFixed(0)} : ${start.still.toFixed(0)} ms; an empty page ${start.empty.toFixed(0)} ms`,
  ],
  ['Tap to the next page painted, ms', median(taps), 100, `slowest ${Math.max(...taps).toFixed(0)}`],
  ['Frames lost in pauses over 55 ms while 1,000 rows scroll', droppedFrames, 0, 'single late frames not counted'],
  ['Memory after a second round through all pages, times the first', growth, 1.1, ''],
] as const
for (const [name, value, limit, note] of figures) {
  const isKept = value <= limit
  if (!isKept) process.exitCode = 1
  const figure = Number.isInteger(value) ? String(value) : value.toFixed(2)
  console.log(`${isKept ? '✓' : '✗'} ${name.padEnd(64)}${figure.padStart(7)}  (at most ${limit})  ${note}`)
}

await browser.close()
await server.close()
