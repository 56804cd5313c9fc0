import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface NewsRelease {
  id: string
  title: string
  /** 0 text, 2 video, any other text with pictures. */
  contentType: number
  /** 0 one small picture, 1 a large one, 2 three. */
  showType: number
  isTop: number
  /** 1 stands at the top of the hot list. */
  hotTop: number
  /** 1 new, 2 hot, 3 very hot. */
  displayStatus: number
  coverUrl: string | null
  sourceFrom: string
  releaseName: string
  browseNum: number
  commentNumShow: number
  releaseTime: string
  /** HTML; of a video the stored file. */
  content: string | null
  releaseAvatar: ImageRef | null
  /** 0 original, 1 taken from elsewhere. */
  sourceType: number | null
  updateTime: string | null
  likeNum: number | null
  forwardNum: number | null
  hasLike: boolean | null
  /** 1 takes no comments. */
  isComment: number | null
  /** The status that a new comment starts with. */
  commentShow: number | null
}

interface ReleaseFilter {
  status?: number
  showLocation?: number
}

export interface Like {
  modelId: string
  /** 1 likes, -1 takes it back. */
  isLike: number
}

export const findRotationList = post<ReleaseFilter, NewsRelease[]>('/newsRelease/findRotationList')
export const findPageListApp = post<PageQuery & ReleaseFilter, PageResult<NewsRelease>>('/newsRelease/findPageListApp')
export const findHotList = post<PageQuery & ReleaseFilter, PageResult<NewsRelease>>('/newsRelease/findHotList')
/** `videoId`: the release to start with. */
export const findVideoListApp = post<
  PageQuery & { status: number; contentType?: number; videoId?: string },
  PageResult<NewsRelease>
>('/newsRelease/findVideoListApp')
export const browse = get<{ modelId: string }>('/newsRelease/browse', { isBackground: true })
export const forward = get<{ modelId: string }>('/newsRelease/forward')
export const thumbUp = get<Like>('/newsRelease/thumbUp')
export const findById = get<{ modelId: string }, NewsRelease | null>('/newsRelease/findById')
export const findPageList = post<PageQuery>('/newsRelease/findPageList')
export const save = post<object>('/newsRelease/save')
