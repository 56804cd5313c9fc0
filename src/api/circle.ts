import { get, post, withoutToast, type PageQuery, type PageResult } from '@/util/request'

export interface CirclePost {
  id: string
  nickName: string | null
  userHeadImg: string | null
  content: string | null
  /** What `circleAudio` holds: 1 pictures, 2 videos. */
  audioType: number | null
  /** The pictures or videos: JSON text of a list, in which each `url` is a path on the file server. */
  circleAudio: string | null
  createTime: string | null
  likeNum: number | null
  isLike: number | null
  commentNum: number | null
  /** 1 if nobody may comment on the post. */
  commentStatus: number | null
  /** 1 if comments are reviewed before others see them. */
  commentCheck: number | null
  isOwn: number | null
}

export interface CircleComment {
  id: string
  userId: string
  userName: string | null
  userImg: string | null
  /** The user whom this comment answers; empty for a comment on the post itself. */
  toUserId: string | null
  toUserName: string | null
  commentContent: string | null
  createTime: string | null
  isOwn: number | null
}

export const list = post<PageQuery & { areaId: string }, PageResult<CirclePost>>('/circle/list', withoutToast)
export const circlePublish = post<{
  content: string
  circleAudio: string
  audioType: number
  commentStatus: number
  openStatus: number
  id: number
}>('/circle/publish')
export const praise = get<{ circleId: string }>('/circle/praise')
export const unpraise = get<{ circleId: string }>('/circle/unpraise')
export const del = get<{ circleId: string }>('/circle/del')
export const shield = get<{ circleId: string }>('/circle/shield')
export const report = post<{ circleId: string; content: string }>('/circle/report')
/** `userId`: the user whom the comment answers; empty for a comment on the post itself. */
export const comment = post<{ circleId: string; content: string; userId: string }>('/circle/comment')
export const commentByCircleId = get<{ circleId: string }, CircleComment[] | null>('/circle/commentsByCircleId')
export const delComment = get<{ commentId: string }>('/circle/delAppComment')
