import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

interface EnterpriseQuery {
  areaId: string
  enterpriseId: string
}

export interface VenueQuery {
  areaId: string
  publicType?: string | number
  buildingId?: string
  floorId?: string
}

export interface ReservableRoom {
  roomId: string
  roomName: string | null
  roomImg: ImageRef | null
  members: number | null
  useType: string | null
  device: string | null
  floor: string | null
  /** The phone numbers of the room's managers, joined by ",". */
  managerPhone: string | null
  configureId: string | null
  chargeId: string | null
  suspendBeginDate: string | null
  suspendEndDate: string | null
  /** The extras that a booking can ask for, such as a microphone or refreshments: JSON text of a list of names. */
  demandValue: string | null
  /** 1: a booking needs an attachment. */
  hasAttachment: number | null
  confirmInfo: string | null
}

interface RoomTimeSlot {
  beginTime: string | null
  endTime: string | null
  disabled: boolean
  enterpriseName: string | null
  reservationId: string | null
}

/**
 * If `status` is 0, the enterprise can book only `remain` more minutes in the month of the requested day. With any
 * other `status`, there is no limit.
 */
export interface ReservationTimeLimit {
  status: number | null
  remain: number | null
}

interface VenueReservation extends EnterpriseQuery {
  title: string
  members: string
  note: string
  reserveUserName: string
  phone: string
  /** Whether the venue is booked for an activity (活动): "1" yes, "2" no. */
  isActivity: string
  fileLength: number
  attachment: ImageRef
  reserveDate: string
  /** The chosen periods, each as "09:00~10:00". */
  reserveTime: string[]
  enterpriseName: string
  deptId: string
  deptName: string
  roomId: string
}

export interface RoomReservation {
  id: string
  roomName: string | null
  title: string | null
  members: number | string | null
  isActivity: string | null
  startTime: string | null
  endTime: string | null
  reserveUserName: string | null
  refuseNote: string | null
  note: string | null
  /** 1 booked, 2 cancelled. */
  bookStatus: number | null
  /** 1 waiting for approval, 2 approved, 3 refused. */
  approvalType: number | null
  /** A booking can be cancelled until this many minutes before it begins. */
  cancelTime: number | null
  /** 1: the door of the room opens with a QR code. */
  doorStatus: number | null
  supplierDev: string | null
  attachment: ImageRef | null
}

export interface ReservationProcessStep {
  operatorName: string | null
  /** What `operatorName` did: 0 requested the room, 1 passed the request on, 2 approved it, 3 refused it. */
  operateType: number | null
  reason: string | null
  createTime: string | null
}

export const commonResourcePage = post<PageQuery & VenueQuery, PageResult<ReservableRoom>>(
  '/reservation/commonResourcePage',
)
/** Answers a code for each day: "0" bookable, "1" full, "2" closed. */
export const reservationDays = get<{ roomId: string }, Record<string, string> | null>('/reservation/reservationDays')
export const timeInterval = post<{ roomId: string; selectDate: string }, RoomTimeSlot[] | null>(
  '/reservation/timeInterval',
)
export const timeLimit = get<EnterpriseQuery & { date: string }, ReservationTimeLimit | null>('/reservation/timeLimit')
export const add = post<VenueReservation>('/reservation/add')
export const list = post<PageQuery & EnterpriseQuery & { approvalType: number }, PageResult<RoomReservation>>(
  '/reservation/list',
)
export const edit = post<{ id: string; isActivity: string; attachment: ImageRef }>('/reservation/edit')
export const cancelReservation = post<{ reservationId: string; bookStatus: number; returnAllCode: boolean }>(
  '/reservation/cancelReservation',
)
/** Answers the text of the QR code that opens the door of a booked venue or meeting room. */
export const getQRCode = get<{ reservationId: string; returnAllCode: boolean }, string | null>('/reservation/getQRCode')
export const findProcess = get<{ id: string }, ReservationProcessStep[] | null>('/reservation/findProcess')
