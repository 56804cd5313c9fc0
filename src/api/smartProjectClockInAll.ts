import { get, post, type PageQuery, type PageResult } from '@/util/request'

/** One clock-in at an attendance device. */
export interface AttendanceRecord {
  id: string
  createTime: string
  /** 2 异常, any other value 正常. */
  status: number
  projectName: string
  userName: string
  userCode: string
  departmentName: string
  clockInProjectName: string
  deviceName: string
  deviceSn: string
  note: string
  /** The photos taken at the clock-in, as text that `storedFiles` reads. */
  inPicture: string
}

interface AttendanceMonthSummary {
  /** The average working hours of a day. */
  workTime: number | string
  lateCount: number
  leaveEarlyCount: number
}

interface AttendanceDaySummary {
  /** The name of the shift; empty on a day without one. */
  clockInTimeName: string
  scheduling: string
  clockInAllCount: number
  clockInAllList: AttendanceRecord[] | null
}

export const findPageList = post<PageQuery & { userPhone: string }, PageResult<AttendanceRecord>>(
  '/smartProjectClockInAll/findPageList',
)
export const findCollectionMonthByApp = get<{ yearMonth: string }, AttendanceMonthSummary>(
  '/smartProjectClockInAll/findCollectionMonthByApp',
)
export const findCollectionDayByApp = get<{ dayDate: string }, AttendanceDaySummary>(
  '/smartProjectClockInAll/findCollectionDayByApp',
)
