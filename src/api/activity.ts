import { get, post, type ListResult, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

/** An event in one of the park's areas. Its host is `organizer`, or `enterpriseName` if that is empty. */
export interface ParkActivity {
  id: string
  activityName: string
  cover: ImageRef | null
  /**
   * What a tap on the event's card opens: 0 the event's own page, 1 the record that `infoType` and `relateId` name,
   * such as a news item, 2 the web page at `linkUrl`.
   */
  isOutLink: number
  linkUrl: string | null
  infoType: string | null
  relateId: string | null
  /** When the sign-up opens. */
  releaseTime: string | null
  /** When the sign-up closes. */
  endTime: string | null
  /** When the event itself begins; may be missing. */
  onTime: string | null
  /** When the event itself ends; may be missing. */
  outTime: string | null
  applyCount: number | null
  /** How many people may sign up; 0 or empty means no limit. */
  maxApply: number | string | null
  /** 1 when the user has signed up. */
  isApply: number
  /** The phone numbers of the event's managers, who may check participants in. */
  managerPhone: string | null
  /** "1" when no sign-up is needed. */
  isSign: string | null
  /** 1 when a sign-up must name a company. */
  needEnterprise: number | null
  /** 1 if free of charge. A fee is never paid in the app. */
  isFree: number | null
  contact: string | null
  phone: string | null
  organizer: string | null
  enterpriseName: string | null
  address: string | null
  /** HTML. */
  activityContent: string | null
  viewCount: number | null
  /** How many users like the event. */
  clickCount: number | null
  /** Whether this user likes the event: 0 or null means no. */
  isClick: number | null
}

export const list = post<PageQuery & { verifyStatus: number; time: number }, ListResult<ParkActivity>>('/activity/list')
export const getInfo = get<{ id?: string; userName: string }, ParkActivity | null>('/activity/getInfo')
export const findById = get<{ id: string; userName: string }, ParkActivity | null>('/activity/findById')
export const updateClick = get<{ modelId: string; status: number; userName: string }>('/activity/updateClick')
