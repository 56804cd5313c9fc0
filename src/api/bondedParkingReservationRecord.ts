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
/** `checkStatus`: 1 approves the reservations; 2 refuses them, with the reason in `result`. */
export const bcheck = post<{ checkStatus: number; result?: string; ids: string[] }>(
  '/bonded/bondedParkingReservationRecord/check',
)
