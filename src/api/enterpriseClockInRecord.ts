import { post, type PageQuery, type PageResult } from '@/util/request'

interface ClockIn {
  projectId: string
  projectName: string
  serialNo: string
  address: string
  longitude: number | string
  latitude: number | string
  detail: string
  deviceType: string
}

export interface ClockInRecord {
  id: string
  enterpriseName: string | null
  projectName: string | null
  /** Only the name of the place where the user clocked in. Its full address is in `detail`. */
  address: string | null
  detail: string | null
  createTime: string | null
}

export const save = post<ClockIn>('/enterpriseClockInRecord/save')
export const list = post<PageQuery & { date: string }, PageResult<ClockInRecord>>('/enterpriseClockInRecord/list')
export const rankList = post<object>('/enterpriseClockInRecord/getRankList')
