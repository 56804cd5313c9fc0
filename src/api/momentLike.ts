import { post } from '@/util/request'

/**
 * What a user likes, views or reports, such as a moment or a comment, and who that user is. The values of `recordType`
 * differ between these three operations.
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
