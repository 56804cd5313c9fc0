import { post } from '@/util/request'

/**
 * What a user likes, views or reports, and who that user is. The meaning of `recordType` depends on the request: 2 is a
 * comment in likes and reports, but a topic in views.
 */
export interface MomentRecordRef {
  recordType: number
  recordId: string
  userId: string
  userName: string
  userImg: string
  phone: string
}

/** `recordType`: 1 a moment, 2 a comment. */
export const like = post<MomentRecordRef>('/momentLike/like')
export const cancelLike = post<MomentRecordRef>('/momentLike/cancelLike')
