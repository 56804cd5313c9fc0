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
  releaseTime: string | null
  endTime: string | null
  /** The event itself; either may be missing. */
  onTime: string | null
  outTime: string | null
  applyCount: number | null
  /** No limit when 0 or empty. */
  maxApply: number | string | null
  /** 1 when the user has signed up. */
  isApply: number
  /** Phone numbers of those who may sign participants in. */
  managerPhone: string | null
  /** "1" when no sign-up is needed. */
  isSign: string | null
  /** 1 when a sign-up must name a company. */
  needEnterprise: number | null
  /** 1 free; a charge is never paid in the app. */
  isFree: number | null
  contact: string | null
  phone: string | null
  organizer: string | null
  enterpriseName: string | null
  address: string | null
  /** HTML. */
  activityContent: string | null
  viewCount: number | null
  /** Likes. */
  clickCount: number | null
  /** 0 until the user likes it. */
  isClick: number | null
}

export const list = post<PageQuery & { verifyStatus: number; time: number }, ListResult<ParkActivity>>('/activity/list')
export const getInfo = get<{ id?: string; userName: string }, ParkActivity | null>('/activity/getInfo')
export const findById = get<{ id: string; userName: string }, ParkActivity | null>('/activity/findById')
export const updateClick = get<{ modelId: string; status: number; userName: string }>('/activity/updateClick')
