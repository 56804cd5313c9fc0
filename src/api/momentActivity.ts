import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Yuan } from './types'

export interface MomentActivity {
  id: string
  activityName: string
  cover: string | null
  /** Tags joined by ",". */
  tag: string | null
  applyMoney: Yuan
  /** 0 if the activity has a fee. */
  isFree: number | null
  /** 1 open for sign-up, 2 sign-up closed, 3 ended, 4 under way. */
  activityStatus: number | null
  /** For this user: 1 not signed up, 2 signed up, 3 signed up but not paid yet, 4 no places left. */
  applyStatus: number | null
  isApply: number | null
  needApply: number | null
  applyCount: number | null
  /** How many people may sign up; 0 or null for no limit. */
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
