import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join, resolve } from 'node:path'
import type { Browser } from 'playwright-core'
import { getAreaOption } from '@/api/area'
import { login, type PasswordLogin } from '@/api/consumerUser'
import { getUserAndMenus } from '@/api/enterpriseUser'
import type { AreaInfo, MenuNode } from '@/api/types'
import { encryptDES, encryptMD5 } from '@/common/ciphers'
import { asQuery, readAddress, writeAddress } from '@/platform/query'
import type { useAppStore, useBondedStore, useRootStore, useUserStore } from '@/store'
import { installRequestLayer, type SessionValues } from '@/util/request'
import { registeredPages } from '../../sandbox/kit/pages'
import { areaIds, commonPassword, people } from '../../sandbox/people'
import { sameClock } from '../clock'
import type { Opener, Visit, Visits } from './visit'

/**
 * A visit with all that it needs: the page's address, the messages to send to the page, and what the phone has stored.
 */
export interface Stop extends Pick<Visit, 'taps' | 'sees'> {
  /** The name of the visit in reports and in the names of pictures. */
  name: string
  path: string
  address: string
  send: object
  /** The menu entry that opens the page. */
  entry?: MenuNode
  /** What the visitor's phone has stored when the visit begins. */
  storage: Record<string, string>
  /** Why the visit cannot be made; undefined if it can. */
  fault?: string
}

interface Stores {
  app: ReturnType<typeof useAppStore>
  bonded: ReturnType<typeof useBondedStore>
  root: ReturnType<typeof useRootStore>
  user: ReturnType<typeof useUserStore>
}

/** The element in which the app runs. It gives scripts in the page access to the app's stores. */
export type AppElement = Element & {
  __vue_app__?: {
    config: { globalProperties: { $pinia: { _s: { get<Id extends keyof Stores>(id: Id): Stores[Id] } } } }
  }
}

const folder = join(import.meta.dirname, 'visits')
const sources = join(import.meta.dirname, '../../src')

async function declaredVisits() {
  const declared = new Map<string, { feature: string; list: Visit[] }>()
  for (const file of readdirSync(folder)) {
    try {
      const { default: pages } = (await import(/* @vite-ignore */ `${folder}/${file}`)) as { default: Visits }
      for (const [path, visit] of Object.entries(pages)) {
        const list = [...(declared.get(path)?.list ?? []), visit].flat()
        declared.set(path, { feature: file.replace('.ts', ''), list })
      }
    } catch (error) {
      // Go on with the other files: a file that cannot be read costs only its own visits.
      console.error(`test/flows/visits/${file} cannot be read`, error)
    }
  }
  return declared
}

/** True if a page, or a component that it imports, reads the query of its address or a message from its opener. */
function readsOpener(file: string, seen = new Set<string>()): boolean {
  if (seen.has(file) || !existsSync(file)) return false
  seen.add(file)
  const text = readFileSync(file, 'utf8')
  if (/useHandedRecord\(|onMessage\(|(page|usePage\(\))\.query|\bquery\b.*} = usePage\(/.test(text)) return true
  return [...text.matchAll(/from '(\.[^']+\.vue|@\/features\/[^']+\.vue)'/g)].some(([, name]) =>
    readsOpener(resolve(dirname(file), name.replace('@', sources)), seen),
  )
}

const allNodes = (nodes: MenuNode[] | null): MenuNode[] =>
  (nodes ?? []).flatMap(node => [node, ...allNodes(node.children)])

function actAs(url: string, session: SessionValues) {
  const nothing = async () => undefined
  installRequestLayer({
    session: () => session,
    device: () => ({ deviceType: '5', deviceId: 'visitor', deviceSessionId: '' }),
    apiBaseUrl: () => `${url}/customer`,
    proxyUrl: () => '',
    toast: () => undefined,
    stayingHere: () => () => true,
    loginQuestion: () => undefined,
    endLogin: () => undefined,
    initDeviced: nothing,
    openLogin: nothing,
  })
}

/** What a phone has stored once the app has signed somebody in and its first-use guides are over. */
async function storageOf(browser: Browser, url: string, visitor: { credentials: PasswordLogin; area: AreaInfo }) {
  const page = await browser.newPage({ timezoneId: 'Asia/Shanghai' })
  await page.addInitScript(`globalThis.__name = value => value; ${sameClock()}`)
  await page.goto(url)
  await page.locator('[data-page="/pages/login/login/index"]').waitFor({ timeout: 60_000 })
  const storage = await page.evaluate(async ({ credentials, area }) => {
    const stores = document.querySelector<AppElement>('#app')!.__vue_app__!.config.globalProperties.$pinia._s
    const user = stores.get('user')
    await user.Login(credentials)
    user.saveTenant(area.tenantId)
    user.saveArea(area.id)
    await stores.get('app').initGainBaseUrl()
    await user.initAreaInfo({ username: credentials.username })
    await user.initUserAndMenus({ areaId: user.areaid, tenantId: user.tenantid })
    user.integralDate = new Date().toLocaleDateString('sv')
    stores.get('root').vuex_show_guide = { homeCounter: 1, userCounter: 1 }
    await stores.get('bonded').getBondedAdminInfo()
    await user.initApartmentBindList()
    return Object.fromEntries(Object.entries<string>(localStorage))
  }, visitor)
  await page.close()
  return storage
}

export async function signIn(
  browser: Browser,
  url: string,
  { phone, password }: NonNullable<Visit['as']>,
  areaId: string,
) {
  const session = { token: '', md5UserId: '', areaid: '', tenantid: '' }
  actAs(url, session)
  const digest = encryptMD5(password ?? commonPassword)
  const credentials = { username: phone, evidence: encryptDES(`${phone}#${digest}`, digest.slice(16))! }
  const { data } = await login(credentials)
  Object.assign(session, { token: data.token, md5UserId: data.userId })
  const area = (await getAreaOption({ username: phone })).data.find(({ id }) => id === areaId)!
  Object.assign(session, { areaid: areaId, tenantid: area.tenantId })
  const { data: own } = await getUserAndMenus({ areaId, tenantId: area.tenantId, appVersion: '2.0' })
  const enterprises = (own.enterpriseInfo ?? []).filter(({ certifiedStatus }) => certifiedStatus === 1)
  const enterpriseId = enterprises[0]?.enterpriseId ?? ''
  const opener: Opener = { me: own.userInfo, area, areaId, enterpriseId, enterprises, menus: own.menuList, url }
  return { session, opener, storage: await storageOf(browser, url, { credentials, area }) }
}

/**
 * The address and the messages with which a visit opens its page. `entry` is the menu entry that the visit names,
 * `node` the one whose `id` is in the address; both may be missing.
 */
async function samplesOf(path: string, visit: Visit, opener: Opener) {
  const nodes = allNodes(opener.menus)
  const entry = nodes.find(({ menuCode }) => menuCode === visit.entry)
  if (visit.entry && !entry) throw new Error(`the visitor's menu has no entry "${visit.entry}"`)
  const isBare = !visit.query && !visit.send
  const node = entry ?? nodes.find(({ pagePath }) => isBare && readAddress(pagePath).path === path)
  const query = typeof visit.query === 'function' ? await visit.query(opener) : visit.query
  const send = typeof visit.send === 'function' ? await visit.send(opener) : visit.send
  const fromMenu = node && { ...readAddress(node.pagePath).query, id: node.id }
  return { address: writeAddress(path, asQuery({ ...fromMenu, ...query })), send: send ?? {}, entry, node }
}

/**
 * Prepares the visits of all pages. `filter` limits them: it holds parts of paths, or names of files in the folder
 * `visits` without ".ts", joined by ",". `other` replaces the person or the area of every visit.
 */
export async function planVisits(browser: Browser, url: string, filter = '', other: Pick<Visit, 'as' | 'area'> = {}) {
  const declared = await declaredVisits()
  const wanted = filter.split(',').map(word => word.trim())
  const pages = registeredPages
    // Leave out dialogs, and the page `judge`: it shows nothing, and only opens the next page.
    .filter(({ path, isDialog }) => !isDialog && path !== '/pages/tabBars/guide/judge')
    .filter(({ path }) => wanted.some(word => path.includes(word) || declared.get(path)?.feature === word))
  if (!pages.length) throw new Error(`No page fits "${filter}"`)

  const signedIn = new Map<string, Awaited<ReturnType<typeof signIn>>>()
  const stops: Stop[] = []
  for (const { path, source } of pages) {
    for (const [index, visit] of (declared.get(path)?.list ?? [{}]).entries()) {
      const person = other.as ?? visit.as ?? people.lin
      const areaId = other.area ?? visit.area ?? areaIds.yungu
      const key = `${person.phone} ${areaId}`
      if (!signedIn.has(key)) signedIn.set(key, await signIn(browser, url, person, areaId))
      const { session, opener, storage } = signedIn.get(key)!
      const name = path.replace('/pages/', '').replaceAll('/', '_') + (index ? `-${index + 1}` : '')
      const stop: Stop = { name, path, address: path, send: {}, storage, taps: visit.taps, sees: visit.sees }
      stops.push(stop)
      actAs(url, session)
      try {
        const { node, ...samples } = await samplesOf(path, visit, opener)
        Object.assign(stop, samples)
        if (!declared.has(path) && !node && readsOpener(source)) {
          stop.fault = 'reads a query or a message, and has no visit in test/flows/visits'
        }
      } catch (error) {
        stop.fault = `its visit got no sample: ${error instanceof Error ? error.message : JSON.stringify(error)}`
      }
    }
  }
  return stops
}
