import type { MenuNode } from '@/api/types'
import type { SystemInfo } from '@/platform'

/**
 * Area and enterprise of a user's last session. The next sign-in returns to the enterprise, and one by password to the
 * area, too.
 */
export interface HabitRecord {
  habitUserId: string
  areaid: string
  enterpriseId: string
}

/** What the sign-in page remembers: `type` "2" remembered, "1" nothing. */
export interface LoginInfo {
  /** Only with "2", number and password are filled in again. After a sign-in by SMS there is no `type`, but a `way`. */
  type?: '1' | '2'
  way?: 0
  phone: string
  password: string
}

export interface WeakPwdFlag {
  /** "-1" not yet known, "1" weak or default password. */
  value: string
  /** How often the notice was shown. */
  noticeTime: number
  fromLogin: boolean
}

/** The device as visit records describe it. */
export interface MobSysInfo extends Omit<SystemInfo, 'apiLevel'> {
  appType: 1
  networkType: string
  /** Milliseconds. */
  timestamp: number
  macAddr: ''
}

/**
 * The visit of a page from a menu entry, which `data` holds. A page that makes up an entry gives at least its
 * `pagePath`.
 */
export interface RouteChainEntry {
  /** Page that the tap came from. */
  from?: string
  /** Opened page, without query. */
  to: string
  data: Partial<MenuNode>
}

/** `flag`: "1" launched, "2" in the foreground, "3" in the background. */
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
 * A link of a home banner, until the mall tab or the page of nearby providers has opened its record. Its parts: area,
 * target ("shop", "around"), record id.
 */
export interface DeepLink {
  linkUrlArr?: string[]
  tabbarReady?: boolean
}
