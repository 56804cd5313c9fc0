import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface MomentMedia {
  recordType: number
  /** 1 picture, 2 video. */
  mediaType: number
  mediaUrl: string
  mediaSuffix: string
  mediaThumbnail: string
}

export interface MomentPost {
  id: string
  userId: string
  userName: string
  userImg: string
  /** 0 an ordinary user; else `accountType` says what kind of account it is. */
  userType: number
  /** 1 person, 2 enterprise, 3 government, 4 official. */
  accountType: number
  authName: string
  /** Codes joined by ",". */
  honor: string
  content: string
  /** 1 text, 2 pictures, 3 video. */
  contentType: number
  mediaList: MomentMedia[] | null
  topicId: string
  topicName: string
  createTime: string
  ipRegion: string
  commentCount: number
  likeCount: number
  isLike: number
  isOwn: number
}

export interface NewMoment {
  contentType: number | string
  /** JSON text of the media list. */
  medias: string
  content: string
  userId: string
  userName: string
  userImg: string
  userType: string
  phone: string
  topicId?: string
  topicName?: string
}

export const findMomentList = post<
  PageQuery & { tag: 'new' | 'hot' | 'prime' | 'mine' | 'topic'; topicId?: string },
  PageResult<MomentPost>
>('/moment/findPageList')
export const findMomentInfo = get<{ modelId: string }>('/moment/findById')
export const saveMoment = post<NewMoment>('/moment/save')
export const deleteMoment = get<{ modelId: string }>('/moment/deleteById')
