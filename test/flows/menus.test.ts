import { beforeAll, test } from 'vitest'
import type { MenuNode } from '@/api/types'
import { asQuery, readAddress, writeAddress } from '@/platform/query'
import { menusOf } from '../../sandbox/kit/menu'
import { hasRole } from '../../sandbox/kit/roles'
import { areas, persons } from '../../sandbox/kit/session'
import { areaIds, people } from '../../sandbox/people'
import { running, useApp } from './app'
import { newVisitor, type Stop } from './visiting'
import { signIn } from './visitPlan'

useApp()

const long = 15 * 60_000

/** Every kind of person and every area. Each follows the entries that nobody of his kind has had before him. */
const guests = [
  { name: 'lin', area: 'xincheng', kind: 'approver' },
  { name: 'su', area: 'xincheng', kind: 'visitor' },
  { name: 'chen', area: 'xincheng', kind: 'member' },
  { name: 'lin', area: 'hupan', kind: 'member' },
  { name: 'jiang', area: 'yungu', kind: 'member' },
  { name: 'zhou', area: 'yungu', kind: 'member' },
] as const
type Guest = (typeof guests)[number]

const storages = new Map<Guest, Stop['storage']>()
beforeAll(async () => {
  const { browser, url } = running()
  for (const guest of guests) {
    storages.set(guest, (await signIn(browser, url, people[guest.name], areaIds[guest.area])).storage)
  }
})

/** These pages show their entries only to those who have a lease or a post there; their flows follow them. */
const choosy = ['home_bonded_index', 'apartment-bind', 'talent-room-binding', 'talent-code']

const nodesIn = (nodes: MenuNode[] | null): MenuNode[] =>
  (nodes ?? []).flatMap(node => [node, ...(choosy.includes(node.menuCode) ? [] : nodesIn(node.children))])

/** Without the tabs, and without what only offers him certification. */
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

test.concurrent.for(guests)(
  'every entry leads somewhere for $name in $area',
  { timeout: long },
  async (guest, { expect }) => {
    const { browser, url } = running()
    const visitor = await newVisitor(browser, url)
    const storage = storages.get(guest)!
    const faults: string[] = []
    for (const entry of newEntriesFor(guest, new URL(url).host)) {
      if (entry.jumpType === 1 || entry.jumpType === 2) {
        const page = await fetch(entry.pagePath)
        if (!page.ok) faults.push(`${entry.text}: ${entry.pagePath} answers ${page.status}`)
        continue
      }
      const { path, query } = readAddress(entry.pagePath)
      const address = writeAddress(path, asQuery({ ...query, id: entry.id }))
      const found = await visitor.follow({ name: entry.text, path, address, send: {}, entry, storage })
      faults.push(...found.map(fault => `${entry.text} (${path}): ${fault}`))
    }
    await visitor.page.close()
    expect(faults.join('\n')).toBe('')
  },
)
