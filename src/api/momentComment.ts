import { get, post, type PageQuery } from '@/util/request'

export interface NewComment {
  momentId: string
  commentId?: string
  commentContent: string
  toUserId?: string
  toUserName?: string
  toUserImg?: string
  toCommentId?: string
  userId: string
  userName: string
  userImg: string
  userType: string
  phone: string
}

export const findCommentList = post<PageQuery & { momentId: string; commentId?: string }>('/momentComment/findPageList')
export const findCommentInfo = get<{ modelId: string }>('/momentComment/findById')
export const saveComment = post<NewComment>('/momentComment/save')
export const deleteComment = get<{ modelId: string }>('/momentComment/deleteById')
