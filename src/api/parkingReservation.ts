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

export const placeResv = post<NewParkingReservation>('/parkingReservation/placeResv')
export const placeCancelResv = post<{ id: string; custCarNumber: string; custReservTime: string }>(
  '/parkingReservation/placeCancelResv',
)
/** Rows and total stand one `data` deeper than usual. */
export const listParkingReservation = post<
  PageQuery & {
    begtime: string
    endtime: string
    termId1: string
    enterpriseId: string
  },
  { data: ListResult<unknown> }
>('/parkingReservation/listParkingReservation')
