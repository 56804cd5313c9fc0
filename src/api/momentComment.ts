import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MomentEntry } from './moment'

/** A comment on a moment, or a reply to a comment. The `commentCount` of a comment is the number of replies to it. */
export interface MomentComment extends MomentEntry {
  momentId: string
  /** For a reply: the id of the comment below which it is listed. */
  commentId: string | null
  /** For a reply: the id of the comment or reply that it answers. */
  toCommentId: string | null
  commentContent: string | null
  toUserId: string | null
  toUserName: string | null
  toUserImg: string | null
  /** A few of the replies, which are shown below the comment as a preview. */
  replyList: Pick<MomentComment, 'userName' | 'toUserId' | 'toUserName' | 'commentContent'>[] | null
}

interface NewComment {
  momentId: string
  commentId: string
  commentContent: string
  toUserId: string
  toUserName: string | null
  toUserImg: string | null
  toCommentId: string
  userId: string
  userName: string
  userImg: string
  userType: string
  phone: string
}

export const findCommentList = post<PageQuery & { momentId: string; commentId?: string }, PageResult<MomentComment>>(
  '/momentComment/findPageList',
)
export const findCommentInfo = get<{ modelId: string }, MomentComment | null>('/momentComment/findById')
export const saveComment = post<NewComment>('/momentComment/save')
export const deleteComment = get<{ modelId: string }>('/momentComment/deleteById')
