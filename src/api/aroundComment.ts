import { post, type PageQuery, type PageResult } from '@/util/request'
import type { MediaList } from './types'

/** A review of a provider, or a message in the thread of a consultation. */
export interface AroundComment {
  id: string
  /** "1" a message in a consultation, "2" a review of a provider. */
  bizType: string
  /** The id of the consultation or of the provider. */
  subjectId: string
  /** The writer: "1" an administrator, "2" a user. */
  userType: string | null
  userName: string | null
  /** The writer's picture, an `ImageRef`. */
  userAvatar: string | null
  /** The stars that a review gives, 1 to 5. A message has none. */
  score: number | null
  createTime: string | null
  content: string | null
  mediaResource?: MediaList
  likeCount?: number | null
  /** 1 if this user has liked the comment, 2 if not. */
  currentUserLike: number | null
}

interface AroundCommentStatistics {
  avgScore?: number | null
  total?: number | null
  /** How many reviews give 4 or 5 stars, which the app calls "推荐". */
  scoreH?: number | null
  /** How many reviews give 3 stars, which the app calls "一般". */
  scoreM?: number | null
}

interface AroundReview {
  /** "1" a message in a consultation, "2" a review of a provider. */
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
