import { get, post, type PageQuery } from '@/util/request'

export interface Viewing {
  areaId: string
  areaName: string
  appointedTime: string
  /** 0 上午9~11, 1 下午14~17. */
  timeType: number
  applicantName: string
  applicantPhone: string
  enterpriseName: string
  note: string
}

/** Bookings by date. */
export const getDateCountList = get<{ areaId: string; startDate: string; endDate: string }, Record<string, number>>(
  '/talentReserve/getDateCountList',
)
export const getCountByDate = get<
  {
    areaId: string
    date: string
  },
  { alreadyReserveCount: number; dateTotalCount: number }
>('/talentReserve/getCountByDate')
export const save = post<Viewing>('/talentReserve/save')
export const findPageList = post<PageQuery & { handleStatus: number; onlySelf: number }>('/talentReserve/findPageList')
