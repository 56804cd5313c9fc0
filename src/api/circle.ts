import { get, post, withoutToast, type PageQuery } from '@/util/request'

export const list = post<PageQuery & { areaId: string }>('/circle/list', withoutToast)
export const circlePublish = post<{
  content: string
  circleAudio: string
  audioType: number | string
  commentStatus: number
  openStatus: number
  id: number
}>('/circle/publish')
export const praise = get<{ circleId: string }>('/circle/praise')
export const unpraise = get<{ circleId: string }>('/circle/unpraise')
export const del = get<{ circleId: string }>('/circle/del')
export const shield = get<{ circleId: string }>('/circle/shield')
export const report = post<{ circleId: string; content: string }>('/circle/report')
/** `userId`: the user answered, empty for a comment on the post. */
export const comment = post<{ circleId: string; content: string; userId: string }>('/circle/comment')
export const commentByCircleId = get<{ circleId: string }>('/circle/commentsByCircleId')
export const delComment = get<{ commentId: string }>('/circle/delAppComment')
