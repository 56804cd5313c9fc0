import { post, type PageQuery } from '@/util/request'

export interface ClockIn {
  projectId: string
  projectName: string
  serialNo: string
  address: string
  longitude: number | string
  latitude: number | string
  detail: string
  deviceType: string
}

export const save = post<ClockIn>('/enterpriseClockInRecord/save')
export const list = post<PageQuery & { date: string }>('/enterpriseClockInRecord/list')
export const rankList = post<object>('/enterpriseClockInRecord/getRankList')
