import { get, post, type PageQuery, type PageResult } from '@/util/request'

/** One clock-in at an attendance device. */
export interface AttendanceRecord {
  id: string
  createTime: string
  /** 2: abnormal. */
  status: number
  projectName: string
  userName: string
  userCode: string
  departmentName: string
  clockInProjectName: string
  deviceName: string
  deviceSn: string
  note: string
  /** Photos, as stored text. */
  inPicture: string
}

interface AttendanceMonthSummary {
  /** Average hours a day. */
  workTime: number | string
  lateCount: number
  leaveEarlyCount: number
}

interface AttendanceDaySummary {
  /** Empty on a day without a shift. */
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
