import { get, post, type ListResult, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

/** An event that the park holds for an area. */
export interface ParkActivity {
  id: string
  activityName: string
  cover: ImageRef | null
  /** 0 a page of its own, 1 another record, 2 the web page in `linkUrl`. */
  isOutLink: number
  linkUrl: string | null
  infoType: string | null
  relateId: string | null
  /** Sign-up period. */
  releaseTime: string
  endTime: string
  /** The event itself; either may be missing. */
  onTime: string
  outTime: string
  applyCount: number
  /** 1 when the user has signed up. */
  isApply: number
  /** Phone numbers of those who may sign participants in. */
  managerPhone: string
}

export const list = post<PageQuery & { verifyStatus: number; time: number }, ListResult<ParkActivity>>('/activity/list')
export const getInfo = get<{ id?: string; userName: string }, ParkActivity | null>('/activity/getInfo')
export const findById = get<{ id: string; userName: string }, ParkActivity>('/activity/findById')
export const updateClick = get<{ modelId: string; status: number; userName: string }>('/activity/updateClick')
