import { post, type PageQuery, type PageResult } from '@/util/request'
import type { MediaList } from './types'

/** A review of a provider, or a message in the thread of a consultation. */
export interface AroundComment {
  id: string
  /** "1" a message, "2" a review. */
  bizType: string
  /** The consultation or the provider. */
  subjectId: string
  /** "1" an administrator, "2" a user. */
  userType: string | null
  userName: string | null
  /** A stored path; of an administrator an `ImageRef`. */
  userAvatar: string | null
  /** Reviews only: 1 to 5. */
  score: number | null
  createTime: string | null
  content: string | null
  mediaResource?: MediaList
  likeCount?: number | null
  /** 1 liked, 2 not. */
  currentUserLike: number | null
}

interface AroundCommentStatistics {
  avgScore?: number | null
  total?: number | null
  /** Reviews that recommend. */
  scoreH?: number | null
  /** Reviews that find it average. */
  scoreM?: number | null
}

interface AroundReview {
  /** "1" answer to a consultation, "2" review of a provider. */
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
export const mobPageComment = post<PageQuery & { subjectId: string }, PageResult<AroundComment>>(
  '/aroundComment/mobPageComment',
)
export const findStatisticsInfo = post<{ subjectId: string; verifyStatus: string }, AroundCommentStatistics | null>(
  '/aroundComment/findStatisticsInfo',
)
export const save = post<object>('/aroundComment/save')
