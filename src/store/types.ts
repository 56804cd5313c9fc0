import type { MenuNode } from '@/api/types'
import type { SystemInfo } from '@/platform'

/** The area that a user left the app in, found again at their next sign-in by password. */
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

/** A visit of a menu entry; pages that write one by hand give at least the node's `pagePath`. */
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
  /** Entries to the foreground since the launch. */
  showCount: number
}

export interface InPageTab {
  iconPath: string
  selectedIconPath: string
  text: string
  pagePath: string
}

/** A link of a home banner on its way to the 3.0 home layout; parts: area, target ("shop", "around"), record id. */
export interface DeepLink {
  linkUrlArr?: string[]
  tabbarReady?: boolean
}
