import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { Like } from './newsRelease'

export interface NewsComment {
  id: string
  releaseId: string
  userName: string | null
  phone: string | null
  avatar: string | null
  content: string | null
  likeNum: number | null
  hasLike: boolean | null
  /** What the app shows in small letters under the comment's text, such as the time when the comment was written. */
  desc: string | null
  status: number | null
}

export const findPageList = post<PageQuery & { releaseId: string }, PageResult<NewsComment>>(
  '/newsComment/findPageList',
)
export const save =
  post<Pick<NewsComment, 'releaseId' | 'userName' | 'phone' | 'content' | 'status'>>('/newsComment/save')
export const thumbUp = get<Like>('/newsComment/thumbUp')
export const deleteById = get<{ modelId: string }>('/newsComment/deleteById')
export const findById = get<{ modelId: string }>('/newsComment/findById')
