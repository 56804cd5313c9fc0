import { get, post, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

export interface EnterpriseQuery {
  areaId: string
  enterpriseId: string
}

export interface VenueReservation extends EnterpriseQuery {
  title: string
  note: string
  isActivity: string
  attachment: ImageRef
  reserveDate: string
  reserveTime: unknown
  enterpriseName: string
  deptId: string
  deptName: string
  roomId: string
}

export const commonResourcePage = post<
  PageQuery & {
    areaId: string
    publicType?: string | number
    buildingId?: string
    floorId?: string
  }
>('/reservation/commonResourcePage')
export const reservationDays = get<{ roomId: string }>('/reservation/reservationDays')
export const timeInterval = post<{ roomId: string; selectDate: string }>('/reservation/timeInterval')
/** With `status` 0 there are `remain` minutes left this month, else there is no limit. */
export const timeLimit = get<EnterpriseQuery & { date: string }, { status: number; remain: number }>(
  '/reservation/timeLimit',
)
export const add = post<VenueReservation>('/reservation/add')
export const list = post<PageQuery & EnterpriseQuery & { approvalType: number }>('/reservation/list')
export const edit = post<{ id: string; isActivity: string; attachment: ImageRef }>('/reservation/edit')
export const cancelReservation = post<{ reservationId: string; bookStatus: number; returnAllCode: boolean }>(
  '/reservation/cancelReservation',
)
export const getQRCode = get<{ reservationId: string; returnAllCode: boolean }, string | null>('/reservation/getQRCode')
export const findProcess = get<{ id: string }>('/reservation/findProcess')
