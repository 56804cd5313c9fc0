/**
 * Types that several files of `src/api` and the stores share. Ids are text: they have up to 19 digits, more than a
 * `number` holds exactly.
 */

/** One or more stored files, as text: a JSON list, or plain paths joined by ",". `storedFiles` reads both. */
export type ImageRef = string

/** The pictures that belong to a record, such as goods, a review or a shop near the park. */
export type MediaList = { mediaUrl: string }[] | null

/** An amount in yuan, as decimal text or as a number. */
export type Yuan = string | number | null

export interface UserInfo {
  id: string
  userId: string
  userName: string
  /** The phone number of the account. Many requests identify the user by it. */
  phone: string
  /** Another phone number of the user. The app uses it only to load the businesses of the staff club (职工之家). */
  telephone?: string
  nickName: string
  realName: string
  headPortrait: ImageRef
  mail: string
  birthday: string
  /** 1 男, 2 女, 3 保密. */
  sex: number
  job: string
  note: string
  userType: string
  userCode: string
  /** 0: the account is active. With any other value, the tab 通行 shows no door code. */
  userStatus: number
}

/** The user's membership in an enterprise of the current area, or their request for one: see `certifiedStatus`. */
export interface EnterpriseInfo {
  id: string
  enterpriseId: string
  enterpriseName: string
  /** 0 审核中, 1 已认证, 2 已拒绝. */
  certifiedStatus: number
  /** The user's name in that enterprise. */
  realName: string
  departmentId: string
  departmentName: string
  jobTitle: string
  /** 1 when the user manages the enterprise. */
  isManager: number
  /**
   * 1: the user sees what everybody in the enterprise has applied for, such as a car, and may approve it. 0: the user
   * sees only their own applications.
   */
  isAuthority: number
  /**
   * The code of the enterprise's door system for visitors; empty if it has none. The app sends the code as `supplierId`
   * with each invitation that goes through this system.
   */
  visitorVendorCode: string
  /**
   * The code of a device, such as a gate, in the enterprise's door system for visitors. The app sends it with each
   * invitation that goes through this system.
   */
  visitorDeviceCode?: string
  creditCode: string
  userImage: string
}

export interface AreaInfo {
  id: string
  areaCode: string
  areaName: string
  tenantId: string
  tenantName: string
  /** Which of its two designs the home tab shows: 1 the portal, any other value the classic home. */
  appStyle: number
  /**
   * 1: every enterprise may invite visitors. Any other value: only those with a door system for visitors, on a form of
   * their own.
   */
  visitorType: number
  areaImg: ImageRef
  /** The id of the estate of talent housing that belongs to the area. */
  talentAreaId?: string | null
}

/** A room with its floor and building. */
export interface RoomPlace {
  buildingId: string
  buildingName: string
  floorId: string
  floorName: string
  roomId: string
  roomName: string
}

export interface MenuNode {
  id: string
  text: string
  /** An app page for `jumpType` 0 and 3, a web address for 1 and 2. */
  pagePath: string
  iconPath: string
  selectedIconPath: string | null
  hideType: number
  /**
   * What a tap opens: 0 an app page, 1 or 2 a web page, 3 a tab page. 4 works only for the entry `month-card`, and
   * opens a note about monthly parking cards.
   */
  jumpType: number
  /** The id by which the opened page loads its text or list, sent as `dicId`. */
  serviceCode: string
  /** The kind of service. It decides which consultation form the button 我要咨询 opens. */
  serviceType: string | null
  children: MenuNode[] | null
  iconImg: ImageRef
  /** The fixed code by which pages find this node in the menu. */
  menuCode: string
  /** 1: a tap opens another node instead, the one whose `menuCode` is `referenceCode`. */
  referenceType: number
  referenceCode: string
  /**
   * 1, as a number or text: everybody sees the entry, but the page or web address behind it opens only for users whom
   * an enterprise has certified. An entry that leads to a tab page (`jumpType` 3) opens for everybody.
   */
  authType: number | string
  /**
   * On menu entries for mall orders, such as 待付款: how many of these orders the user has, shown as a badge. The app sets
   * it, not the backend.
   */
  mallNum?: number
}

export interface IntegralRecord {
  phone: string
  /** What the user gets the point for: 1 登录, 2 签到, 3 日活跃度. */
  integralType: number
  /** The points to add, always 1. */
  integral: number
  /** Version of the installed app. */
  appVersion?: string
}

export interface LaunchPage {
  /** "0" pictures, else a video. */
  attachType: string
  imageUrl: ImageRef
}

/** What the user tapped, and on which device. */
export interface VisitRecord {
  appType: string
  menuId: string
  menuName: string
  userName?: string
  contentId: string
  appVersion: string
  /** Brand and model. */
  device: string
  /** "1" Android, "2" iOS, else empty. */
  osType: string
  moduleType: string
  contentName: string
  deviceId?: string
  mac?: string
  networkType?: string
  /** When the user tapped, as a timestamp in milliseconds. */
  time: number
}

/** A record from the backend. It has an `id` and the given fields, each of them null if it is unset. */
export type Stored<Fields> = { id: string } & { [Field in keyof Fields]: Fields[Field] | null }
