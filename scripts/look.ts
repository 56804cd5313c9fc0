/*
 * Takes pictures of chosen pages of the app and prints the faults met on the way. A trial build
 * goes into a folder of this run, a local server serves it, and one visitor goes through the
 * planned stops in turn. `shot` notes the name of each picture in `shots`, from which sheets for a
 * quick look are put together at the end. Any fault makes the exit code 1, but does not keep the
 * other stops from being visited.
 */
import './bench/surroundings'
import { mkdirSync, mkdtempSync, readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { pathToFileURL } from 'node:url'
import { parseArgs } from 'node:util'
import { takeTrouble } from '../sandbox/kit/journal'
import { areaIds, people } from '../sandbox/people'
import { startServer } from '../sandbox/serve'
import { Phone } from '../test/flows/app'
import { newVisitor, planVisits } from '../test/flows/visiting'
import { launchBrowser } from './bench/phone'
import { ownFolder } from './lib/ownFolder.mjs'
import { trialBuild } from './trialBuild'

const usage = `npm run look -- <parts of paths, or names of visit files> [options]
  --as <person>, --area <area>  in place of those of the visits
  --tap <text>                  after the page has opened; as often as needed
  --then <script>               its default export goes on from each page: async ({ phone, shot }) => { ... }
  --width <px>, --height <px>   another screen: narrow for dense pages, tall for long ones
  --out <folder>                where the pictures go`

/**
 * Without `as const`, the type would widen to any string, and `parseArgs` could not tell that the
 * values are texts.
 */
const text = { type: 'string' } as const
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    as: text,
    area: text,
    tap: { ...text, multiple: true },
    then: text,
    width: text,
    height: text,
    out: text,
  },
})
if (!positionals.length) {
  console.error(usage)
  process.exit(1)
}

/**
 * Looks up a name given as an option. This happens before the build starts, so a misspelt name
 * fails at once and the message lists the valid ones.
 */
function oneOf<Value>(table: Record<string, Value>, name: string) {
  if (name in table) return table[name]
  throw new Error(`${name} is none of ${Object.keys(table).join(', ')}`)
}
/**
 * Spreading undefined adds nothing, so an option that is not given leaves no key here that could
 * replace what the visits say.
 */
const instead = {
  ...(values.as && { as: oneOf(people, values.as) }),
  ...(values.area && { area: oneOf(areaIds, values.area) }),
}
const viewport = { width: Number(values.width ?? 375), height: Number(values.height ?? 812) }
/**
 * A bare path in `import()` would count from this module's folder; `pathToFileURL` makes it count
 * from the working folder.
 */
const script = values.then && (await import(pathToFileURL(values.then).href))
const out = resolve(values.out ?? '.cache/look')
mkdirSync(out, { recursive: true })

const folder = ownFolder()
const [browser] = await Promise.all([launchBrowser(), trialBuild(folder)])
/**
 * The build must be finished by now, since the server gets its folder.
 */
const server = await startServer({ folder })
const stops = await planVisits(browser, server.url, positionals.join(), instead)

/**
 * Without `--out`, each run gets a new folder inside `.cache/look`, so runs do not overwrite each
 * other's pictures.
 */
const target = values.out ? out : mkdtempSync(`${out}/`)
const visitor = await newVisitor(browser, server.url, { viewport, deviceScaleFactor: 2 })
const phone = new Phone(visitor.page)
const shots: string[] = []

async function shot(name: string) {
  // Give pictures and popups time to appear.
  await phone.page.waitForTimeout(300)
  await phone.picture(`${target}/${name}.png`)
  shots.push(name)
}

for (const stop of stops) {
  // Taps from the command line come after those of the visit itself.
  const faults = await visitor.visit({ ...stop, taps: [...(stop.taps ?? []), ...(values.tap ?? [])] })
  if (!stop.fault) await shot(stop.name)
  if (script) {
    // Emptied in place, so that only problems from the script's own run are added to the faults
    // below.
    phone.problems.length = 0
    phone.page.setDefaultTimeout(8000)
    try {
      await script.default({ phone, shot })
    } catch (error) {
      // A script that fails counts as a fault of this stop alone: the picture shows where it
      // stuck, and the loop goes on.
      faults.push(String(error))
      await shot(`${stop.name}-stuck`)
    }
    faults.push(...phone.problems)
  }
  faults.push(...takeTrouble())
  // Sets the code without ending the process, so the sheets are still made and the browser and
  // server closed.
  if (faults.length) process.exitCode = 1
  console.log([`${faults.length ? '✗' : '✓'} ${stop.name}`, ...faults].join('\n    '))
}

/**
 * Holds the picture itself as base64, since a page filled by `setContent` may not load files from
 * the disk.
 */
const figure = (name: string) =>
  `<div>${name}<br><img width="${viewport.width}" src="data:image/png;base64,${readFileSync(`${target}/${name}.png`, 'base64')}"></div>`
const sheet = await browser.newPage()
const perSheet = 5
// Twelve pictures give the starts 0, 5 and 10, hence `sheet-1` to `sheet-3`, the last with two
// pictures. Without pictures there is no sheet.
for (let start = 0; start < shots.length; start += perSheet) {
  await sheet.setContent(`<body style="display: inline-grid; grid-auto-flow: column; grid-auto-columns: ${viewport.width}px; gap: 10px;
    margin: 0; padding: 10px; background: #555; color: #fff; font: 13px/20px sans-serif; white-space: nowrap">
    ${shots
      .slice(start, start + perSheet)
      .map(figure)
      .join('')}`)
  const path = `${target}/sheet-${start / perSheet + 1}.png`
  await sheet.locator('body').screenshot({ path })
  console.log(path)
}
console.log(`Each page at twice the size: ${target}/<name>.png`)

// Close both so that the process can end: the folder of the build is deleted only then.
await browser.close()
await server.close()
