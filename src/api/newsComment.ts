import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { releaseId: string }>('/newsComment/findPageList')
export const save = post<{ releaseId: string; userName: string; phone: string; content: string; status: number }>(
  '/newsComment/save',
)
export const thumbUp = get<{ modelId: string; isLike: number }>('/newsComment/thumbUp')
export const deleteById = get<{ modelId: string }>('/newsComment/deleteById')
export const findById = get<{ modelId: string }>('/newsComment/findById')
