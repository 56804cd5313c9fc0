import type { PageAddress } from '@/platform/routes'
import type { MenuEntry } from '../kit/menu'

type Rest = Partial<MenuEntry>

export const entry = (menuCode: string, text: string, icon: string, pagePath: PageAddress, rest?: Rest): MenuEntry => ({
  menuCode,
  text,
  icon,
  pagePath,
  ...rest,
})

/** An entry without a `menuCode`, since no page looks it up. */
export const page = (text: string, icon: string, pagePath: PageAddress, rest?: Rest): MenuEntry => ({
  text,
  icon,
  pagePath,
  ...rest,
})

/**
 * A node that a page looks up by its `menuCode`: to list the node's children, or to show a part of the page only if the
 * menu has the node.
 */
export const section = (menuCode: string, text: string, children: MenuEntry[] = [], rest?: Rest): MenuEntry => ({
  menuCode,
  text,
  children,
  ...rest,
})

/** A heading with entries below it. Users who may see none of the entries do not see the heading either. */
export const group = (menuCode: string, text: string, icon: string | undefined, children: MenuEntry[]) =>
  section(menuCode, text, children, { icon, isGroup: true })

/**
 * An entry that opens the same page as the entry whose `menuCode` is `referenceCode`, wherever in the menu that entry
 * is.
 */
export const link = (referenceCode: string, text: string, icon: string): MenuEntry => ({
  menuCode: `to_${referenceCode}`,
  text,
  icon,
  referenceType: 1,
  referenceCode,
})

/** For entries that everybody sees, but that open only for users whom an enterprise has certified. */
export const gated = { authType: 1 }
export const tab = { jumpType: 3 }
