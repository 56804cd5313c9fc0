import { post, type ListResult, type PageQuery } from '@/util/request'

export interface NewParkingReservation {
  custName: string
  custTelephone: string
  custCarNumber: string
  custReservTime: string
  parkingName: string
  sysParkingName: string
  areaId: string
  areaName: string
  tenantId: string
  tenantName: string
  invCompany: string
  invCompanyId: string
  invDeptName: string
  invName: string
  invPhone: string
  invNote: string
}

/**
 * The backend returns plate and time as `custCarnumber` and `custResrvTime`; the app sends them as `custCarNumber` and
 * `custReservTime`.
 */
export interface ParkingReservation {
  id: string
  sysParkingName: string | null
  custName: string | null
  custTelephone: string | null
  custCarnumber: string | null
  custResrvTime: string | null
  /** 0 not confirmed yet, 1 confirmed, 2 cancelled. */
  status: number
  invName: string | null
  invPhone: string | null
  invDeptName: string | null
  invNote: string | null
}

export const placeResv = post<NewParkingReservation>('/parkingReservation/placeResv')
export const placeCancelResv = post<{ id: string; custCarNumber: string | null; custReservTime: string | null }>(
  '/parkingReservation/placeCancelResv',
)
/** The rows are one level deeper in the answer than those of other lists: in `data.data.list`. */
export const listParkingReservation = post<
  PageQuery & {
    begtime: string
    endtime: string
    termId1: string
    enterpriseId: string
  },
  { data: ListResult<ParkingReservation> }
>('/parkingReservation/listParkingReservation')
