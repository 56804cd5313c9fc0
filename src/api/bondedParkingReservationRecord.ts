import { post, type PageQuery } from '@/util/request'

export const bfindPageList = post<
  PageQuery & {
    checkStatus: number | string
    noEqCheckStatus: string
    keyword: string
  }
>('/bonded/bondedParkingReservationRecord/findPageList')
/** `checkStatus` 1 passes, 2 refuses with the reason as `result`. */
export const bcheck = post<{ checkStatus: number; result?: string; ids: string[] }>(
  '/bonded/bondedParkingReservationRecord/check',
)
