import { post, type PageQuery } from '@/util/request'

export interface AroundReview {
  /** "1" answer to a consultation, "2" review of an order. */
  bizType: string
  userType: string
  content: string
  subjectId: string
  phone: string
  userName: string
  userAvatar: string
  providerCode: string
  providerName: string
  commentMediaListStr?: string
  score?: number
}

export const publishComment = post<AroundReview>('/aroundComment/publishComment')
export const mobPageComment = post<PageQuery & { subjectId: string }>('/aroundComment/mobPageComment')
export const findStatisticsInfo = post<{ subjectId: string; verifyStatus: string }>('/aroundComment/findStatisticsInfo')
export const save = post<object>('/aroundComment/save')
