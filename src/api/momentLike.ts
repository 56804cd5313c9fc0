import { post } from '@/util/request'

/** Names a record and the user who likes, reads or reports it; each operation says what its `recordType`s are. */
export interface MomentRecordRef {
  recordType: number
  recordId: string
  userId: string
  userName: string
  userImg: string
  phone: string
}

/** `recordType` 1 moment, 2 comment. */
export const like = post<MomentRecordRef>('/momentLike/like')
export const cancelLike = post<MomentRecordRef>('/momentLike/cancelLike')
