import { post } from '@/util/request'

export interface MomentLike {
  /** 1 moment, 2 comment. */
  recordType: number
  recordId: string
  userId: string
  userName: string
  userImg: string
  phone: string
}

export const like = post<MomentLike>('/momentLike/like')
export const cancelLike = post<MomentLike>('/momentLike/cancelLike')
