import { post, type PageQuery, type PageResult } from '@/util/request'
import type { VehicleReservation } from './bondedParking'

export const bfindPageList = post<
  PageQuery & {
    checkStatus: number | string
    noEqCheckStatus: string
    keyword: string
  },
  PageResult<VehicleReservation>
>('/bonded/bondedParkingReservationRecord/findPageList')
/** `checkStatus` 1 passes, 2 refuses with the reason as `result`. */
export const bcheck = post<{ checkStatus: number; result?: string; ids: string[] }>(
  '/bonded/bondedParkingReservationRecord/check',
)
