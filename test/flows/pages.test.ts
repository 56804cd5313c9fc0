import { availableParallelism } from 'node:os'
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest'
import { blanked, type Fault } from '../../sandbox/kit/faults'
import { takeTrouble } from '../../sandbox/kit/journal'
import { office, running, useApp } from './app'
import { newVisitor, planVisits, type Stop, type Visitor } from './visiting'

useApp()

const long = 15 * 60_000
let stops: Stop[]
let visitors: Visitor[]

beforeAll(async () => {
  const { browser, url } = running()
  stops = await planVisits(browser, url, process.env.PAGES)
  const count = Math.min(Math.ceil(availableParallelism() * 0.6), 8, Math.ceil(stops.length / 8))
  visitors = await Promise.all(Array.from({ length: count }, () => newVisitor(browser, url)))
}, long)
afterEach(() => office('fault', { operation: '*' }))
afterAll(() => Promise.all(visitors?.map(({ page }) => page.close()) ?? []))

/** All visits, shared among the phones; answers every fault of every page. */
async function round(list: Stop[], fault?: Omit<Fault, 'operation'>) {
  if (fault) await office('fault', { operation: '*', ...fault })
  const waiting = [...list]
  const faults: string[] = []
  await Promise.all(
    visitors.map(async visitor => {
      for (let stop = waiting.shift(); stop; stop = waiting.shift()) {
        for (const text of await visitor.visit(stop, { isSound: !fault })) faults.push(`${stop.name}: ${text}`)
      }
    }),
  )
  return faults.sort().join('\n')
}

/** Records that come from the backend have an id; the rest of a message is the opener's own making. */
function blankRecords(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(blankRecords)
  if (!value || typeof value !== 'object') return value
  if ('id' in value) return blanked(value)
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, blankRecords(part)]))
}

test('every page shows its sample', { timeout: long }, async () => {
  expect(await round(stops)).toBe('')
})

test('every page bears records that have nothing but an id', { timeout: long }, async () => {
  const bare = stops.map(stop => ({ ...stop, send: blankRecords(stop.send) as object }))
  // Without areas and menus there is no session in which a page could be open.
  const except = ['/area/getAreaOption', '/enterpriseUser/managerAndAuthenticateByVersion']
  const faults = await round(bare, { blank: true, except })
  // The pages have sent nulls back, which the backend need not understand.
  takeTrouble()
  expect(faults).toBe('')
})

test('every page bears a backend that does not answer', { timeout: long }, async () => {
  expect(await round(stops, { offline: true })).toBe('')
})
