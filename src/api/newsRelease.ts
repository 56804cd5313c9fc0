import { get, post, type PageQuery } from '@/util/request'

export interface ReleaseFilter {
  status?: number
  showLocation?: number
}

export interface Like {
  modelId: string
  /** 1 likes, -1 takes it back */
  isLike: number
}

export const findRotationList = post<ReleaseFilter>('/newsRelease/findRotationList')
export const findPageListApp = post<PageQuery & ReleaseFilter>('/newsRelease/findPageListApp')
export const findHotList = post<PageQuery & ReleaseFilter>('/newsRelease/findHotList')
/** `videoId`: the release to start with */
export const findVideoListApp = post<PageQuery & { status: number; contentType?: number; videoId?: string }>(
  '/newsRelease/findVideoListApp')
export const browse = get<{ modelId: string }>('/newsRelease/browse')
export const forward = get<{ modelId: string }>('/newsRelease/forward')
export const thumbUp = get<Like>('/newsRelease/thumbUp')
export const findById = get<{ modelId: string }>('/newsRelease/findById')
export const findPageList = post<PageQuery>('/newsRelease/findPageList')
export const save = post<object>('/newsRelease/save')
