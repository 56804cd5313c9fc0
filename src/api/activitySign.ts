import { get, post, type PageQuery, type PageResult } from '@/util/request'

interface ActivitySignRecord {
  id: string
  activityName: string | null
  /** When the participant checked in at the event. */
  createTime: string | null
}

/**
 * Checks the user in at an event, or, with `recordId`, the person of that sign-up. Answers 1 if done, 0 if this person
 * had not signed up, -1 if they were already checked in.
 */
export const save = post<{ activityId: string; phone: string; recordId?: string }, number>('/activitySign/save')
export const appList = get<PageQuery & { activityId: string }, PageResult<ActivitySignRecord>>('/activitySign/appList')
