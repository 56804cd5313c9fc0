import { get, post, type PageQuery } from '@/util/request'

export interface SignUp {
  activityId: string
  activityName: string
  userName: string
  phone: string
  userCode: string
  peopleNum: number
  enterpriseId?: string
  enterpriseName?: string
}

export const list = post<PageQuery>('/participate/list')
export const save = post<SignUp>('/participate/save')
export const findById = get<{ id: string; userName?: string }>('/participate/findById')
