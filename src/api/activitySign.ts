import { get, post, type PageQuery, type PageResult } from '@/util/request'

interface ActivitySignRecord {
  id: string
  activityName: string | null
  /** When the participant was signed in at the event. */
  createTime: string | null
}

/**
 * Signs a participant in at the event. Answers 1 if done, 0 if they had not signed up, -1 if they were signed in
 * before.
 */
export const save = post<{ activityId: string; phone: string; recordId?: string }, number>('/activitySign/save')
export const appList = get<PageQuery & { activityId: string }, PageResult<ActivitySignRecord>>('/activitySign/appList')
