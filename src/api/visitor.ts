import { get, post, type ListResult, type PageQuery } from '@/util/request'

interface PassInvitation {
  ivName: string
  ivPhone: string
  ivEnterprise?: string
  pernums?: number | string
  reason: string
  carNumber: string
  begtime: string
  endtime: string
  /**
   * The user's name in the enterprise that invites (`enterpriseId`). `realName` and `contacts` hold the user's name in
   * the current enterprise, which may be another one.
   */
  userName: string
  realName: string
  contacts: string
  userId: string
  userPhone: string
  mobile: string
  enterpriseId: string
  enterpriseName: string
  /**
   * The `visitorVendorCode` of the enterprise that invites. Empty if this enterprise has no door system for visitors.
   */
  supplierId?: string
  /**
   * The `visitorDeviceCode` of the enterprise that invites: the code of a device, such as a gate, in its door system.
   */
  guestDevId?: string
}

/** An invitation as the backend hands it back. */
export interface IssuedInvitation {
  id: string
  /** The enterprise that invites. */
  enterpriseName: string
  visitorName: string
  visitorPhone: string
  begTime: string
  endTime: string
  reason: string
  /** The text of the visitor's QR code, to be drawn unchanged. */
  qrcodeContent: string
}

interface DoorUser {
  areaId: string
  enterpriseId: string
  telephone: string
}

export interface PassDoor {
  doorId: string
  doorName: string | null
}

export interface PassRecord {
  empName: string | null
  doorName: string | null
  /** How the door was opened, such as "远程开门". */
  recordType: string | null
  cardDay: string | null
}

export const save = post<PassInvitation>('/visitor/invitorPassQrcode')
export const list = post<PageQuery & { keyName: string }, ListResult<IssuedInvitation>>('/visitor/listPassQrcode')
/**
 * Answers the text of the user's door code. Rejects if the login has expired. Any other failure resolves: with a `code`
 * other than 0 and 200, or without a `code` after a lost connection or a server error.
 */
export const getPassQrcode = get<{ areaid?: string; enterpriseId: string; telephone: string }, string>(
  '/visitor/getPassQrcode',
  { custom: { catch: false, toast: false } },
)
/** `termId2` is the user's phone number, `termId3` the id of the door. */
export const listPassRecord = post<
  PageQuery & { keyName: string; termId2: string; termId3: string },
  ListResult<PassRecord>
>('/visitor/listPassRecord')
export const getPassDoors = get<DoorUser, PassDoor[] | null>('/visitor/getPassDoors')
/** Opens the door. Answers a text to show to the user. */
export const openRouteDoor = get<DoorUser & { doorId: string }, string | null>('/visitor/openRouteDoor')
