import { get, post, type PageQuery, type PageResult } from '@/util/request'

interface ActivitySignRecord {
  id: string
  activityName: string | null
  /** When the participant checked in at the event. */
  createTime: string | null
}

/**
 * Records that a participant has come to the event. Answers 1 if done, 0 if this person had not signed up, -1 if the
 * arrival was already recorded.
 */
export const save = post<{ activityId: string; phone: string; recordId?: string }, number>('/activitySign/save')
export const appList = get<PageQuery & { activityId: string }, PageResult<ActivitySignRecord>>('/activitySign/appList')
