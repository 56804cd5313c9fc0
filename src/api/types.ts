/** Records that several resources and the stores share. Ids have up to 19 digits and stay text. */

/** Stored files as the JSON text of a list, each `url` below the file base address; older records hold a bare path. */
export type ImageRef = string

/** The pictures of a mall record. */
export type MediaList = { mediaUrl: string }[] | null

/** An amount as decimal text or as a number. */
export type Yuan = string | number | null

export interface UserInfo {
  id: string
  userId: string
  userName: string
  /** The sign-in phone, the user's key in many requests. */
  phone: string
  /** Another field for a phone number; only the staff club sends it. */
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
  /** 0 is active. */
  userStatus: number
}

/** A membership of the user in an enterprise of the current area. */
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
  /** Approves for: 1 the whole enterprise, 0 the own department. */
  isAuthority: number
  /** Set when visitors pass through an outside door-pass vendor. */
  visitorVendorCode: string
  /** The enterprise's device at that vendor. */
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
  /** 1 selects the second home layout with a tab bar of its own. */
  appStyle: number
  /** 1 sends visitor invitations through the in-app page. */
  visitorType: number
  areaImg: ImageRef
  /** The estate of talent housing that belongs to the area. */
  talentAreaId?: string | null
}

/** A room and the way to it. */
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
  /** 1 hides the node in the grids that honour it. */
  hideType: number
  /** 0 app page, 1 inner link, 2 outer link, 3 tab page, 4 month card. */
  jumpType: number
  /** Dictionary id of the content list that the opened page shows. */
  serviceCode: string
  /** Preselected in the opened form. */
  serviceType: string | null
  children: MenuNode[] | null
  iconImg: ImageRef
  /** Stable code by which pages find the node. */
  menuCode: string
  /** 1: stands for the node whose `menuCode` is `referenceCode`. */
  referenceType: number
  referenceCode: string
  /** 1, as number or text: needs certification. */
  authType: number | string
  /** Set by the app: the badge of mall order entries. */
  mallNum?: number
}

export interface IntegralRecord {
  phone: string
  /** 1 login, 2 sign-in, 3 daily activity. */
  integralType: number
  /** Points asked for, always 1. */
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
  /** Milliseconds. */
  time: number
}

/** A form as the backend hands it back: with an id, and null for whatever is unset. */
export type Stored<Fields> = { id: string } & { [Field in keyof Fields]: Fields[Field] | null }
