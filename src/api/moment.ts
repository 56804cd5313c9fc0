import { get, post, type PageQuery } from '@/util/request'

export interface NewMoment {
  contentType: number | string
  /** JSON text of the media list */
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

export const findMomentList = post<PageQuery & { tag: 'new' | 'hot' | 'prime' | 'mine' | 'topic'; topicId?: string }>(
  '/moment/findPageList')
export const findMomentInfo = get<{ modelId: string }>('/moment/findById')
export const saveMoment = post<NewMoment>('/moment/save')
export const deleteMoment = get<{ modelId: string }>('/moment/deleteById')
