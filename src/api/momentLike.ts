import { post } from '@/util/request'

/** A record, and the user who likes, reads or reports it. Each operation has its own values for `recordType`. */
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
