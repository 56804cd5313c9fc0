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

/** An entry that no page looks up by its code. */
export const page = (text: string, icon: string, pagePath: PageAddress, rest?: Rest): MenuEntry => ({
  text,
  icon,
  pagePath,
  ...rest,
})

/** A node that a page looks for: it switches a part of that page on, or holds its entries. */
export const section = (menuCode: string, text: string, children: MenuEntry[] = [], rest?: Rest): MenuEntry => ({
  menuCode,
  text,
  children,
  ...rest,
})

/** A heading over entries; whoever sees none of them does not see the heading. */
export const group = (menuCode: string, text: string, icon: string | undefined, children: MenuEntry[]) =>
  section(menuCode, text, children, { icon, isGroup: true })

/** Leads to what the entry with the code `referenceCode` opens, wherever that one stands in the menu. */
export const link = (referenceCode: string, text: string, icon: string): MenuEntry => ({
  menuCode: `to_${referenceCode}`,
  text,
  icon,
  referenceType: 1,
  referenceCode,
})

/** For entries that everybody sees, but that open only for certified users. */
export const gated = { authType: 1 }
export const tab = { jumpType: 3 }
