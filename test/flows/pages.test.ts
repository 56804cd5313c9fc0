import { availableParallelism } from 'node:os'
import { afterAll, afterEach, beforeAll, expect, test } from 'vitest'
import { blanked, texted, type Fault } from '../../sandbox/kit/faults'
import { takeTrouble } from '../../sandbox/kit/journal'
import { office, Phone, running, useApp } from './app'
import { askedAtEachStart, newVisitor, planVisits, refusal, type Stop, type Visitor } from './visiting'

useApp()

const long = 15 * 60_000

/**
 * Visits to pages that load the options of a picker, with the label of this picker. Only a tap on it shows that the
 * options did not load.
 */
const pickers: Partial<Record<string, string>> = {
  'enterprise_apply-air-overtime_index': '加时房间',
  'enterprise_apply-apartment_index': '酒店名称',
  'enterprise_asset-manage_index': '资产分类',
  enterprise_decoration_index: '装修地址',
  'enterprise_goods-pass_index': '场所选择',
  'enterprise_gym-reservation-manage_help-reserve_detail': '商家名称',
  'home_bonded_personnel-management_index': '选项',
  home_bonded_waste_apply: '回收企业',
  'home_goods-pass_index': '场所选择',
  'service_park-reservation_help-appointment': '项目',
  'service_repair-report_index': '楼栋选择',
  'special-mall_invoice_add-from': '选择抬头',
}

/**
 * Visits to pages that need not show a message when the backend refuses their requests, grouped by the reason why they
 * need none.
 */
const needNothing = {
  'a closed picker shows the stored choice': ['home_bonded_personnel-management_index-2'],
  'an entry lacks its count or its hint': ['home_bonded_index', 'special-moment_add', 'user_setting_index'],
  'the form asks again before it is sent': ['user_personal-info_index'],
  'what did not load is behind another tab': ['tabBars_discover-3', 'tabBars_home-7', 'tabBars_home-8'],
}

/** Visits to pages that can be submitted as they are, with the taps that submit them. */
const sent = {
  'discover_activity_enroll-manager': ['确认签到', '确定'],
  'enterprise_asset-inventory_inventory': ['提交', '确定'],
  'enterprise_gym-reservation_confirmPage': ['提交'],
  'enterprise_manage-car_add-edit': ['提交'],
  'service_common-resource_detail': ['取消预约', '确定'],
  'service_park-reservation_write-off': ['确认核销', '确定'],
  'special-mall_address_add-address-2': ['保存'],
}

let stops: Stop[]
let visitors: Visitor[]

beforeAll(async () => {
  const { browser, url } = running()
  stops = await planVisits(browser, url, process.env.PAGES)
  for (const stop of stops) stop.send = changeRecords(stop.send, texted) as object
  const count = Math.min(Math.ceil(availableParallelism() * 0.6), 8, Math.ceil(stops.length / 8))
  visitors = await Promise.all(Array.from({ length: count }, () => newVisitor(browser, url)))
}, long)
afterEach(() => office('fault', { operation: '*' }))
afterAll(() => Promise.all(visitors?.map(({ page }) => page.close()) ?? []))

/**
 * Visits that found no fault and sent no request in the first round. Later rounds leave them out, since other answers
 * of the backend cannot change these pages. A copy of a visit, with other data or taps, is not left out.
 */
const selfSufficient = new Set<Stop>()

/**
 * Makes the visits of `list`, except those in `selfSufficient`, while the backend has the given `fault`. The `visitors`
 * share the visits. Returns what is wrong with the pages.
 */
async function round(list: Stop[], fault: Omit<Fault, 'operation'>) {
  await office('fault', { operation: '*', ...fault })
  const isSound = !!fault.text
  const waiting = list.filter(stop => !selfSufficient.has(stop))
  const faults: string[] = []
  await Promise.all(
    visitors.map(async visitor => {
      for (let stop = waiting.shift(); stop; stop = waiting.shift()) {
        const found = await visitor.visit(stop, { isSound, isRefused: !!fault.code })
        for (const text of found) faults.push(`${stop.name}: ${text}`)
        if (isSound && !found.length && !visitor.asked.size) selfSufficient.add(stop)
      }
    }),
  )
  return faults.sort().join('\n')
}

/**
 * Applies `change` to the backend's records in the data that a page gets from its opener. Only these records have an
 * `id`.
 */
function changeRecords(value: unknown, change: (record: object) => unknown): unknown {
  if (Array.isArray(value)) return value.map(part => changeRecords(part, change))
  if (!value || typeof value !== 'object') return value
  if ('id' in value) return change(value)
  return Object.fromEntries(Object.entries(value).map(([name, part]) => [name, changeRecords(part, change)]))
}

// A park's backend may send numbers as text, but the local backend does so only with the fault `text`.
test('every page copes with numbers that the backend sends as text', { timeout: long }, async () => {
  expect(await round(stops, { text: true })).toBe('')
})

test('every page copes with records that have nothing but an id', { timeout: long }, async () => {
  const bare = stops.map(stop => ({ ...stop, send: changeRecords(stop.send, blanked) as object }))
  // Let the backend send areas and menus in full: without them, the user could not get to any page.
  const except = ['/area/getAreaOption', '/enterpriseUser/managerAndAuthenticateByVersion']
  const faults = await round(bare, { blank: true, except })
  // Ignore crashes of the backend: the pages have sent the empty fields back, which it need not understand.
  takeTrouble()
  expect(faults).toBe('')
})

test('every page copes with a backend that does not answer', { timeout: long }, async () => {
  expect(await round(stops, { offline: true })).toBe('')
})

const refusesAll = { code: 300, msg: refusal, except: [askedAtEachStart] }

test('if the backend refuses the data that a page needs, the page tells the user', { timeout: long }, async () => {
  const silent = Object.values(needNothing).flat()
  const heard = stops
    .filter(({ name }) => !silent.includes(name))
    .map(stop => (pickers[stop.name] ? { ...stop, taps: [pickers[stop.name]!] } : stop))
  expect(await round(heard, refusesAll)).toBe('')
})

test('if the backend refuses what the user sends, the user sees the reason', { timeout: long }, async () => {
  const [visitor] = visitors
  const phone = new Phone(visitor.page)
  for (const [name, taps] of Object.entries(sent)) {
    const stop = stops.find(one => one.name === name)
    if (!stop) continue
    await office('fault', { operation: '*' })
    await visitor.visit(stop)
    await office('fault', { operation: '*', ...refusesAll })
    await phone.tapAll(...taps)
    await phone.sees(refusal)
  }
})
