import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface MomentActivity {
  id: string
  activityName: string
  cover: string | null
  /** Joined by ",". */
  tag: string
  activityTime: string
  startTime: string
  address: string
  needApply: number
  /** 1 under way. */
  activityStatus: number
  applyCount: number
}

export const findActivityList = post<PageQuery & { keyword: string; tag?: string }, PageResult<MomentActivity>>(
  '/momentActivity/findPageList',
)
export const findActivityInfo = get<{ modelId: string }>('/momentActivity/findById')
export const getSearchTags = get<void, string[]>('/momentActivity/getSearchTags')
