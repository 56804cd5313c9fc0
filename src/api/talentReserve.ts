import { get, post, type PageQuery, type PageResult } from '@/util/request'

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

export interface ViewingAppointment extends Omit<Viewing, 'timeType' | 'note'> {
  id: string
  timeType: number | string | null
  note: string | null
  /** 0 waiting for approval, 1 approved, 2 refused. */
  handleStatus: number | null
}

/** How many viewings are booked for a day. */
export interface DayCounts {
  /** The user's own bookings. */
  alreadyReserveCount: number
  /** The bookings of all users. */
  dateTotalCount: number
}

/** Answers how many viewings all users together have booked, by date. Dates without any may be missing. */
export const getDateCountList = get<
  { areaId: string; startDate: string; endDate: string },
  Record<string, number> | null
>('/talentReserve/getDateCountList')
export const getCountByDate = get<{ areaId: string; date: string }, DayCounts | null>('/talentReserve/getCountByDate')
export const save = post<Viewing>('/talentReserve/save')
export const findPageList = post<
  PageQuery & { handleStatus: number; onlySelf: number },
  PageResult<ViewingAppointment>
>('/talentReserve/findPageList')
