import { get, post, type PageQuery } from '@/util/request'

/** Likes a comment. `recordType`: 1 a review, 2 a message in a consultation. */
export const save = post<{ recordId: string; recordType: number; userName: string; userImg: string; phone: string }>(
  '/aroundLike/save',
)
export const cancelLike = get<{ targetId: string }>('/aroundLike/cancelLike')
export const findPageDetail = post<PageQuery>('/aroundLike/findPageDetail')
export const deleteById = get<{ modelId: string }>('/aroundLike/deleteById')
