import { existsSync } from 'node:fs'
import { join } from 'node:path'
import type { MenuNode } from '@/api/types'
import { orNull } from './answers'
import { idOf } from './ids'
import { registeredPages } from './pages'
import { hasRole, type Caller, type Role } from './roles'

/** The menus: "2.0" in areas with the classic home, "3.0" in areas with the portal, "enterprise" on the page "企业管理". */
type MenuName = '2.0' | '3.0' | 'enterprise'

export interface MenuEntry extends Partial<Omit<MenuNode, 'children'>> {
  text: string
  /** The name of a drawing in art/menu. */
  icon?: string
  /**
   * Entries with a lower number come first. Those without one count as 1000 and up, in the order of their registration.
   */
  order?: number
  /** The role that sees the entry and its children; everybody if missing. */
  for?: Role
  /** The ids of the areas whose menus have the entry; all areas if missing. */
  areas?: string[]
  /** Leaves the entry out for callers who see none of its children. */
  isGroup?: boolean
  children?: MenuEntry[]
}

interface Planted extends MenuEntry {
  /** The `menuCode` of the entry that has this one among its children. */
  parent: string
}

const trees: Record<MenuName, MenuEntry[]> = { '2.0': [], '3.0': [], enterprise: [] }
const planted: Planted[] = []
const codes = new Set<string>()
const paths = new Set(registeredPages.map(({ path }) => path))
const icons = join(import.meta.dirname, '../../public/static/menu')

const codeOf = ({ menuCode, pagePath, text }: MenuEntry) =>
  menuCode ?? (pagePath?.replace(/^\//, '').replace(/[/?=&]/g, '_') || text)

function register(entry: MenuEntry) {
  const { text, icon, pagePath, jumpType = 0, children = [] } = entry
  if (icon && !existsSync(`${icons}/${icon}.png`)) {
    throw new Error(`Menu entry "${text}": no icon "${icon}" in public/static/menu (draw it in art/menu)`)
  }
  const isAppPage = jumpType === 0 || jumpType === 3
  if (pagePath && isAppPage && !paths.has(pagePath.replace(/^\/?/, '/').split('?')[0])) {
    throw new Error(`Menu entry "${text}": no page "${pagePath}" in src/routes (a web address needs jumpType 1 or 2)`)
  }
  codes.add(codeOf(entry))
  children.forEach(register)
}

export function menuTree(name: MenuName, entries: MenuEntry[]) {
  entries.forEach(register)
  trees[name] = entries
}

/**
 * Adds each entry as a child of its `parent`, in every menu that has this parent. A child that is already there with
 * the same `menuCode` is replaced.
 */
export function menuEntry(...entries: Planted[]) {
  for (const entry of entries) {
    if (!codes.has(entry.parent)) {
      throw new Error(
        `Menu entry "${entry.text}": no parent "${entry.parent}" in sandbox/menus or earlier in this file`,
      )
    }
    register(entry)
    planted.push(entry)
  }
}

/** Adds an entry to the page "我的申请". The entry opens a list of the user's own records of one kind, such as repairs. */
export const recordsEntry = (text: string, icon: string, pagePath: string, rest?: Partial<MenuEntry>) =>
  menuEntry({ parent: 'page_user_my-records', text, icon, pagePath, ...rest })

function childrenOf(entries: MenuEntry[], menuCode: string): MenuEntry[] {
  const own = new Map(entries.map(entry => [codeOf(entry), entry]))
  for (const { parent, ...entry } of planted) if (parent === menuCode) own.set(codeOf(entry), entry)
  return [...own.values()]
}

const lineUp = (entries: MenuEntry[]) =>
  entries
    .map((entry, index) => ({ entry, rank: entry.order ?? 1000 + index }))
    .sort((a, b) => a.rank - b.rank)
    .map(({ entry }) => entry)

const unset = {
  pagePath: '',
  selectedIconPath: null,
  hideType: 0,
  jumpType: 0,
  serviceCode: '',
  serviceType: null,
  iconImg: '',
  referenceType: 0,
  referenceCode: '',
  authType: 0,
}

function nodesOf(entries: MenuEntry[], path: string, isShown: (entry: MenuEntry) => boolean, host = ''): MenuNode[] {
  return lineUp(entries.filter(isShown)).flatMap(entry => {
    const { icon, order: _order, for: _for, areas: _areas, isGroup, children = [], ...fields } = entry
    const menuCode = codeOf(entry)
    const here = `${path}/${menuCode}`
    const below = nodesOf(childrenOf(children, menuCode), here, isShown, host)
    if (isGroup && !below.length) return []
    if (host && fields.pagePath?.startsWith('/sandbox/')) fields.pagePath = `http://${host}${fields.pagePath}`
    const iconPath = icon ? `/static/menu/${icon}.png` : ''
    return [{ ...unset, iconPath, id: idOf(here), ...fields, menuCode, children: orNull(below) }]
  })
}

const codesIn = (nodes: MenuNode[] | null): string[] =>
  (nodes ?? []).flatMap(({ menuCode, children }) => [menuCode, ...codesIn(children)])

/**
 * The entries of a menu that the caller may see. An entry whose `referenceCode` names another entry is left out if the
 * caller may not see that other one.
 */
export function menusOf(name: MenuName, caller: Caller & { host?: string }, enterpriseId?: string): MenuNode[] {
  const isTheirs = ({ for: role, areas }: MenuEntry) =>
    (!role || hasRole(caller, role, enterpriseId)) && (!areas || areas.includes(caller.area.id))
  const seen = new Set(codesIn(nodesOf(trees[name], name, isTheirs)))
  return nodesOf(
    trees[name],
    name,
    entry => isTheirs(entry) && (!entry.referenceCode || seen.has(entry.referenceCode)),
    caller.host,
  )
}
