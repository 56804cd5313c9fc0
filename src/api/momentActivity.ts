import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

export interface MomentActivity {
  id: string
  activityName: string
  cover: string | null
  /** Joined by ",". */
  tag: string | null
  applyMoney: Yuan
  /** 0 has a fee. */
  isFree: number | null
  /** 1 open, 2 sign-up closed, 3 ended, 4 under way. */
  activityStatus: number | null
  /** Of the user: 2 signed up, 3 has not paid yet, 4 finds it full. */
  applyStatus: number | null
  isApply: number | null
  needApply: number | null
  applyCount: number | null
  /** 0 is no limit. */
  maxApply: number | null
  readCount: number | null
  startTime: string | null
  endTime: string | null
  activityTime: string | null
  activityFullTime: string | null
  endApplyTime: string | null
  address: string | null
  organizer: string | null
  contact: string | null
  phone: string | null
  /** JSON text of a list of `ActivityNotice`. */
  notice: string | null
  /** HTML. */
  content: string | null
}

export interface ActivityNotice {
  title?: string | null
  titleDesc?: string | null
}

export const findActivityList = post<PageQuery & { keyword: string; tag?: string }, PageResult<MomentActivity>>(
  '/momentActivity/findPageList',
)
export const findActivityInfo = get<{ modelId: string }, MomentActivity | null>('/momentActivity/findById')
export const getSearchTags = get<void, string[]>('/momentActivity/getSearchTags')
