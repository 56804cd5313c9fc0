/*
 * Requests work orders one page at a time for a single phone number; in each row only `id` is sure
 * to be set, so callers must handle null everywhere else.
 */
import { post, type PageQuery, type PageResult } from '@/util/request'

export interface TalentWorkOrder {
  id: string
  areaName: string | null
  enterpriseName: string | null
  contactUserName: string | null
  contactUserPhone: string | null
  buildingName: string | null
  floorName: string | null
  roomName: string | null
  status: number | null
  orderType: number | null
  priorityLevel: number | null
  description: string | null
  note: string | null
}

export const findPageListByApp = post<PageQuery & { phone: string }, PageResult<TalentWorkOrder>>(
  '/talentWorkOrder/common/findPageListByApp',
)
