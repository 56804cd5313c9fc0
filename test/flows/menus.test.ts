import { test } from 'vitest'
import type { MenuNode } from '@/api/types'
import { asQuery, readAddress, writeAddress } from '@/platform/query'
import { menusOf } from '../../sandbox/kit/menu'
import { hasRole } from '../../sandbox/kit/roles'
import { areas, persons } from '../../sandbox/kit/session'
import { areaIds, people } from '../../sandbox/people'
import { running, useApp } from './app'
import { spaceOutTaps } from './phone'
import { newVisitor, type Stop } from './visiting'
import { signIn } from './visitPlan'

useApp()

const long = 15 * 60_000

/**
 * People of every kind, in all areas. Each `kind` opens an entry only once: a guest skips what an earlier guest of that
 * kind has opened.
 */
const guests: Guest[] = [
  { name: 'lin', area: 'xincheng', kind: 'approver' },
  { name: 'su', area: 'xincheng', kind: 'visitor' },
  { name: 'chen', area: 'xincheng', kind: 'member' },
  { name: 'lin', area: 'hupan', kind: 'member' },
  { name: 'jiang', area: 'yungu', kind: 'member' },
  { name: 'zhou', area: 'yungu', kind: 'member' },
]
type Guest = { name: keyof typeof people; area: keyof typeof areaIds; kind?: string }

/**
 * The latest sign-in of a guest. The next sign-in waits for it: all guests share one request client, which acts for one
 * user at a time.
 */
let lastSignIn: Promise<unknown> = Promise.resolve()
function storageOf({ name, area }: Guest) {
  const { browser, url } = running()
  const signedIn = lastSignIn.then(() => signIn(browser, url, people[name], areaIds[area]))
  lastSignIn = signedIn
  return signedIn.then(({ storage }) => storage)
}

/**
 * Entries that open a page with a menu of its own. What this menu shows depends on the user, but each of its entries
 * must appear for at least one of the people in `names`.
 */
const innerMenus = [
  { menuCode: 'home_bonded_index', area: 'yungu', names: ['chen', 'lin', 'jiang', 'zhou'] },
  { menuCode: 'apartment-bind', area: 'xincheng', names: ['chen'] },
  { menuCode: 'talent-room-binding', area: 'xincheng', names: ['chen'] },
  { menuCode: 'talent-code', area: 'xincheng', names: ['chen'] },
] as const
const hasInnerMenu = (node: MenuNode) => innerMenus.some(({ menuCode }) => menuCode === node.menuCode)

const nodesIn = (nodes: MenuNode[] | null): MenuNode[] =>
  (nodes ?? []).flatMap(node => [node, ...(hasInnerMenu(node) ? [] : nodesIn(node.children))])

/**
 * The entries that open a page for this guest. Tabs are left out. Entries with `authType` 1 open only for guests whom
 * an enterprise has certified.
 */
function entriesFor({ name, area }: Guest, host: string) {
  const caller = { me: persons.get(people[name].id), area: areas.get(areaIds[area]), host }
  const menus = menusOf(area === 'xincheng' ? '3.0' : '2.0', caller)
  if (hasRole(caller, 'manager')) menus.push(...menusOf('enterprise', caller))
  const entries = nodesIn(menus)
    .filter(({ pagePath }) => pagePath && !pagePath.includes('pages/tabBars/'))
    .filter(({ authType }) => authType !== 1 || hasRole(caller, 'member'))
  return new Map(entries.map(entry => [entry.menuCode, entry]))
}

function newEntriesFor(guest: Guest, host: string) {
  const before = guests
    .slice(0, guests.indexOf(guest))
    .filter(({ kind }) => kind === guest.kind)
    .map(other => entriesFor(other, host))
  return [...entriesFor(guest, host).values()].filter(({ menuCode }) => !before.some(had => had.has(menuCode)))
}

function stopAt(entry: MenuNode, storage: Stop['storage']): Stop {
  const { path, query } = readAddress(entry.pagePath)
  const address = writeAddress(path, asQuery({ ...query, id: entry.id }))
  return { name: entry.text, path, address, send: {}, entry, storage }
}

test.concurrent.for(guests)(
  'every menu entry opens a working page for $name in $area',
  { timeout: long },
  async (guest, { expect }) => {
    const { browser, url } = running()
    const visitor = await newVisitor(browser, url)
    const storage = await storageOf(guest)
    const faults: string[] = []
    for (const entry of newEntriesFor(guest, new URL(url).host)) {
      if (entry.jumpType === 1 || entry.jumpType === 2) {
        const page = await fetch(entry.pagePath)
        if (!page.ok) faults.push(`${entry.text}: ${entry.pagePath} answers ${page.status}`)
        continue
      }
      const found = await visitor.follow(stopAt(entry, storage))
      faults.push(...found.map(fault => `${entry.text} (${entry.pagePath}): ${fault}`))
    }
    await visitor.page.close()
    expect(faults.join('\n')).toBe('')
  },
)

test.concurrent.for(innerMenus)(
  'every entry of the menu $menuCode is shown to at least one user, and opens a working page',
  { timeout: long },
  async ({ menuCode, area, names }, { expect }) => {
    const { browser, url } = running()
    const visitor = await newVisitor(browser, url)
    await visitor.page.addInitScript(spaceOutTaps)
    const menu = entriesFor({ name: names[0], area }, '').get(menuCode)!
    const inner = menu.children!.filter(({ pagePath }) => pagePath).map(({ text }) => text)
    const unseen = new Set(inner)
    const faults: string[] = []
    for (const name of names) {
      const stop = stopAt(menu, await storageOf({ name, area }))
      faults.push(...(await visitor.follow(stop)))
      const shown = await visitor.page.locator('.page-view:not([inert]) .menu-grid .name').allInnerTexts()
      for (const text of inner.filter(text => shown.includes(text))) {
        unseen.delete(text)
        faults.push(...(await visitor.follow(stop, text)).map(fault => `${text} for ${name}: ${fault}`))
      }
    }
    await visitor.page.close()
    expect({ faults, unseen: [...unseen] }).toEqual({ faults: [], unseen: [] })
  },
)
