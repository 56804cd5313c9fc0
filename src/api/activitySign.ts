import { get, post, type PageQuery, type PageResult } from '@/util/request'

interface ActivitySignRecord {
  id: string
  activityName: string | null
  /** When the participant signed in. */
  createTime: string | null
}

/** Answers 1 signed in, 0 not signed up, -1 signed in before. */
export const save = post<{ activityId: string; phone: string; recordId?: string }, number>('/activitySign/save')
export const appList = get<PageQuery & { activityId: string }, PageResult<ActivitySignRecord>>('/activitySign/appList')
