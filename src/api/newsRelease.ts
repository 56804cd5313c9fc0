import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface NewsRelease {
  id: string
  title: string
  /** 0 a text, 2 a video; any other value: a text with pictures. */
  contentType: number
  /** How the news list shows the pictures of this release: 0 one small, 1 one large, 2 three. */
  showType: number
  isTop: number
  /** 1: pinned to the top of the hot list (置顶). */
  hotTop: number
  /** The mark beside this release in the hot list: 1 新, 2 热, 3 沸. */
  displayStatus: number
  coverUrl: string | null
  sourceFrom: string
  releaseName: string
  browseNum: number
  commentNumShow: number
  releaseTime: string
  /** The text as HTML. For a video: its stored file, as an `ImageRef`. */
  content: string | null
  releaseAvatar: ImageRef | null
  /** 0 原创, 1 转载 (taken from elsewhere). */
  sourceType: number | null
  updateTime: string | null
  likeNum: number | null
  forwardNum: number | null
  hasLike: boolean | null
  /** 1: closed to comments. */
  isComment: number | null
  /** The `status` for new comments on this release. The app only copies it; the backend knows what it means. */
  commentShow: number | null
}

interface ReleaseFilter {
  status?: number
  showLocation?: number
}

export interface Like {
  modelId: string
  /** 1 adds the user's like, -1 takes it back. */
  isLike: number
}

export const findRotationList = post<ReleaseFilter, NewsRelease[]>('/newsRelease/findRotationList')
export const findPageListApp = post<PageQuery & ReleaseFilter, PageResult<NewsRelease>>('/newsRelease/findPageListApp')
export const findHotList = post<PageQuery & ReleaseFilter, PageResult<NewsRelease>>('/newsRelease/findHotList')
/** `videoId`: the id of the video that the list begins with. */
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
