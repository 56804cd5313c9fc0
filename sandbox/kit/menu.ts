import type { MenuNode } from '@/api/types'
import { orNull } from './answers'
import { idOf } from './ids'

export type MenuVersion = '2.0' | '3.0'

export interface MenuEntry extends Partial<Omit<MenuNode, 'id' | 'children'>> {
  text: string
  /** Name of a drawing in public/static/menu. */
  icon?: string
  /** The lower, the further ahead; entries without it follow in the order of their registration. */
  order?: number
  children?: MenuEntry[]
}

interface Planted extends MenuEntry {
  /** `menuCode` of the nodes that it hangs below. */
  parent: string
}

const trees: Record<MenuVersion, MenuEntry[]> = { '2.0': [], '3.0': [] }
const planted: Planted[] = []

export function menuTree(version: MenuVersion, entries: MenuEntry[]) {
  trees[version] = entries
}

/**
 * Adds an entry below every node with the menu code `parent`, in both menu versions. It takes the place of an entry
 * with its own code that stands there already.
 */
export const menuEntry = (...entries: Planted[]) => {
  planted.push(...entries)
}

const codeOf = ({ menuCode, pagePath, text }: MenuEntry) =>
  menuCode ?? (pagePath?.split('?')[0].replace(/^\//, '').replaceAll('/', '_') || text)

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

export function menusOf(version: MenuVersion): MenuNode[] {
  const build = (entries: MenuEntry[], path: string): MenuNode[] =>
    lineUp(entries).map(entry => {
      const { icon, order: _order, children = [], ...fields } = entry
      const menuCode = codeOf(entry)
      const here = `${path}/${menuCode}`
      return {
        pagePath: '',
        iconPath: icon ? `/static/menu/${icon}.png` : '',
        selectedIconPath: null,
        hideType: 0,
        jumpType: 0,
        serviceCode: '',
        serviceType: null,
        iconImg: '',
        referenceType: 0,
        referenceCode: '',
        authType: 0,
        ...fields,
        id: idOf(here),
        menuCode,
        children: orNull(build(childrenOf(children, menuCode), here)),
      }
    })
  return build(trees[version], version)
}
