import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface RoomQuery {
  areaId: string
  enterpriseId: string
}

export interface MeetingRoom {
  id: string
  name: string | null
  picture: ImageRef | null
  capacity: number | null
  useType: string | null
  /** 0 or null: the room cannot be booked now. */
  status: number | string | null
  startDateTime: string | null
  endDateTime: string | null
  disTimeArr: { begin_time: string; end_time: string }[] | null
}

interface MeetingRoomDate {
  time: string
  /** "0" bookable, "1" full, "2" closed. */
  status: string
}

interface MeetingNeed {
  name: string
}

interface MeetingRoomDetail extends MeetingRoom {
  existStrList: string[] | null
  /** The phone numbers that users can call about the room, joined by ",". */
  smsPhone: string | null
  address: string | null
  announcement: string | null
  selectDateList: MeetingRoomDate[] | null
  needObjList: MeetingNeed[] | null
}

interface MeetingSlot {
  /** The period, such as "09:00-09:30". */
  value: string | null
  disabled: boolean
  check: boolean
}

interface MeetingBookingForm extends RoomQuery {
  title: string
  joinTotal: string
  userName: string
  userPhone: string
  note: string
  needList?: (MeetingNeed & { value: string; checked: boolean })[]
  appendixFile: ImageRef
  fileLength: number
  reserveDate: string
  reserveTime: string[]
  selectedTime: string[]
  enterpriseName: string
  deptId: string
  deptName: string
  roomId: string
  roomName: string
}

export interface MeetingBooking {
  id: string
  roomName: string | null
  title: string | null
  content: string | null
  note: string | null
  joinTotal: number | string | null
  userName: string | null
  userPhone: string | null
  enterpriseName: string | null
  deptName: string | null
  needStrList: string[] | null
  appendixFile: ImageRef | null
  reserveDate: string | null
  /** Date and time in lists, but only the time ("09:00") in the answer of `findById`. */
  startTime: string | null
  endTime: string | null
  /** 0 waiting for approval, 1 booked, 2 refused, 3 cancelled, 4 over. */
  status: number | null
  /**
   * More about the booking: 1 it was not approved in time, 2 it is going on, 3 the user can cancel it even after its
   * approval, 4 the user can show a door code for it, 5 the user can cancel it until it is approved.
   */
  statusFlag: number | null
  /** 0 waiting for approval, 1 approved, 2 refused, 3 needs no approval. */
  verifyStatus: number | null
  verifyUserName: string | null
  verifyTime: string | null
  verifyNote: string | null
  createTime: string | null
  /** 2 once the user has asked to cancel the booking. */
  bookStatus: number | null
}

interface BookingFilter extends RoomQuery {
  verifyStatus: number | string
  status: number
  startTime: string
  endTime: string
  orderBy: string
}

export const findRoomPageList = post<PageQuery & RoomQuery, PageResult<MeetingRoom>>(
  '/smartMeetingOrder/findRoomPageList',
)
export const findRoomById = get<{ modelId: string }, MeetingRoomDetail | null>('/smartMeetingOrder/findRoomById')
export const findOptionTimeList = get<{ roomId: string; reserveDate: string }, MeetingSlot[] | null>(
  '/smartMeetingOrder/findOptionTimeList',
)
export const save = post<MeetingBookingForm>('/smartMeetingOrder/save')
export const findPageList = post<PageQuery & RoomQuery & { orderBy: string }, PageResult<MeetingBooking>>(
  '/smartMeetingOrder/findPageList',
)
export const findById = get<{ modelId: string }, MeetingBooking | null>('/smartMeetingOrder/findById')
export const cancel = get<{ modelId: string }>('/smartMeetingOrder/cancel')
export const findPageAllList = post<PageQuery & BookingFilter, PageResult<MeetingBooking>>(
  '/smartMeetingOrder/findPageAllList',
)
/** `verifyStatus`: 1 approves the booking, 2 refuses it. */
export const approveOrder = post<{ modelId: string; verifyNote: string; verifyStatus: number }>(
  '/smartMeetingOrder/approveOrder',
)
