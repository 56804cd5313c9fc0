import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface MomentMedia {
  recordType: number
  /** 1 picture, 2 video. */
  mediaType: number
  mediaUrl: string
  mediaSuffix: string
  mediaThumbnail: string
}

/** Who wrote a moment or a comment. */
export interface MomentAuthor {
  userId: string
  userName: string | null
  userImg: string | null
  /** 0 or null for an ordinary user. Any other value gives the author a badge, which depends on `accountType`. */
  userType: number | null
  /** 1 a person, 2 an enterprise, 3 the government, 4 an official account (官方账号). */
  accountType: number | null
  /** The codes of the honours that the author's enterprise has, joined by ",". `honorOptions` lists their names. */
  honor: string | null
}

/** The fields that moments and comments have in common. */
export interface MomentEntry extends MomentAuthor {
  id: string
  createTime: string | null
  ipRegion: string | null
  commentCount: number | null
  likeCount: number | null
  isLike: number | null
  isOwn: number | null
}

export interface MomentPost extends MomentEntry {
  authName: string | null
  content: string | null
  /** 1 text, 2 pictures, 3 video. */
  contentType: number
  mediaList: MomentMedia[] | null
  topicId: string | null
  /** The name of the topic, with a leading "#". */
  topicName: string | null
  /** 1 if users may comment on the moment. */
  commentEnable: number | null
}

interface NewMoment {
  contentType: number
  /** The pictures or the video, as JSON text of a list of `MomentMedia`. */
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
export const findMomentInfo = get<{ modelId: string }, MomentPost | null>('/moment/findById')
export const saveMoment = post<NewMoment>('/moment/save')
export const deleteMoment = get<{ modelId: string }>('/moment/deleteById')
