import { get, post, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

export interface HotelApplication {
  areaId: string
  applyEnterpriseId: string
  applyEnterpriseName: string
  applyUserName: string
  applyUserPhone: string
  hotelId: string
  hotelName: string
  roomModelId: string
  roomModelName: string
  roomNum: number
  roomCount: number
  checkInCount: number
  checkInUserList: { contactsName: string; contactsPhone: string }[]
  startTime: string
  endTime: string
  note: string
  appendix: ImageRef
}

export const save = post<HotelApplication>('/cottagesApply/save')
export const pageListAPP = post<PageQuery & { areaId: string; applyEnterpriseId: string; reqSelf?: number }>(
  '/cottagesApply/pageListAPP',
)
export const findById = get<{ modelId: string }>('/cottagesApply/findById')
/** `verifyStatus` 2 passes, 3 refuses. */
export const saveApplyApprove = post<{ id: string; verifyStatus: number; verifyNote: string }>(
  '/cottagesApply/saveApplyApprove',
)
export const saveAppraise = post<{ id: string; appraiseLevel: number; appraiseNote: string }>(
  '/cottagesApply/saveAppraise',
)
