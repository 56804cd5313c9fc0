import type { MenuNode } from '@/api/types'
import type { SystemInfo } from '@/platform'

/**
 * The area and the enterprise in which a user last worked. The next sign-in returns to that enterprise, and a sign-in
 * by password also to that area.
 */
export interface HabitRecord {
  habitUserId: string
  areaid: string
  enterpriseId: string
}

/** What the sign-in page remembers of the last sign-in. */
export interface LoginInfo {
  /** "2": the page fills in phone number and password. "1", or missing after a sign-in by SMS: it fills in neither. */
  type?: '1' | '2'
  /** 0 after a sign-in by SMS, otherwise missing. */
  way?: 0
  phone: string
  password: string
}

export interface WeakPwdFlag {
  /** "-1" not yet known, "1" weak or default password, any other value a good one. */
  value: string
  /** How often the user was told that the password is weak. Means nothing unless `value` is "1". */
  noticeTime: number
  fromLogin: boolean
}

/** What the app knows about the phone. Parts of it go into the records of the user's taps (`VisitRecord`). */
export interface MobSysInfo extends Omit<SystemInfo, 'apiLevel'> {
  appType: 1
  networkType: string
  /** When the data were read, as a timestamp in milliseconds. */
  timestamp: number
  macAddr: ''
}

/**
 * A page that was opened by a tap on a menu entry (`data`). For a link outside the menu, `data` holds only a title
 * (`text`) and an address (`pagePath`).
 */
export interface RouteChainEntry {
  /** The path of the page with the tapped entry. */
  from?: string
  /** The path of the opened page, without its query. */
  to: string
  data: Partial<MenuNode>
}

/** `flag`: "1" just launched, "2" back in the foreground, "3" in the background. */
export interface RunningStatus {
  flag: string
  /** How often the app has come to the foreground since the launch. */
  showCount: number
}

export interface InPageTab {
  iconPath: string
  selectedIconPath: string
  text: string
  pagePath: string
}

/**
 * A banner's link to a product or a nearby provider, kept until a page has followed it. `linkUrlArr` is "smartcity3",
 * then "shop" for a product or "around" for a provider, then the record's id.
 */
export interface DeepLink {
  linkUrlArr?: string[]
  tabbarReady?: boolean
}
