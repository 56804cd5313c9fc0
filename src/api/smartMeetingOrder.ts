import { get, post, type PageQuery } from '@/util/request'

export interface RoomQuery {
  areaId: string
  enterpriseId: string
}

export interface MeetingBookingForm {
  title: string
  joinTotal: number | string
  userName: string
  userPhone: string
  note: string
  needList: unknown
  appendixFile: string
  fileLength: number
  reserveDate: string
  reserveTime: unknown
  selectedTime: unknown
  areaId: string
  enterpriseId: string
  enterpriseName: string
  deptId: string
  deptName: string
  roomId: string
  roomName: string
}

export interface BookingFilter extends RoomQuery {
  verifyStatus: string
  status: number
  startTime: string
  endTime: string
  orderBy: string
}

export const findRoomPageList = post<PageQuery & RoomQuery>('/smartMeetingOrder/findRoomPageList')
export const findRoomById = get<{ modelId: string }>('/smartMeetingOrder/findRoomById')
export const findOptionTimeList = get<{ roomId: string; reserveDate: string }, { value: string; disabled: boolean }[]>(
  '/smartMeetingOrder/findOptionTimeList',
)
export const save = post<MeetingBookingForm>('/smartMeetingOrder/save')
export const findPageList = post<PageQuery & RoomQuery & { orderBy: string }>('/smartMeetingOrder/findPageList')
export const findById = get<{ modelId: string }>('/smartMeetingOrder/findById')
export const cancel = get<{ modelId: string }>('/smartMeetingOrder/cancel')
export const findPageAllList = post<PageQuery & BookingFilter>('/smartMeetingOrder/findPageAllList')
/** `verifyStatus` 1 passes, 2 refuses. */
export const approveOrder = post<{ modelId: string; verifyNote: string; verifyStatus: number }>(
  '/smartMeetingOrder/approveOrder',
)
