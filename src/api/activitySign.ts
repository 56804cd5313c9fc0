import { get, post, type PageQuery, type PageResult } from '@/util/request'

/** Answers 1 signed in, 0 not signed up, -1 signed in before. */
export const save = post<{ activityId: string; phone: string; recordId?: string }, number>('/activitySign/save')
export const appList = get<
  PageQuery & { activityId: string },
  PageResult<{ id: string; activityName: string; createTime: string }>
>('/activitySign/appList')
