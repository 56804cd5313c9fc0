import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { MediaList } from './types'

interface NewConsultation {
  providerCode: string
  providerName: string
  title: string
  content: string
  phone: string
  userName: string
  userPhone: string
  fileLength: number
  feedbackUrls: string
  /** The pictures: JSON text of a list, in which each `url` is a path on the file server. */
  consultMediaListStr: string
}

export interface AroundConsultation {
  id: string
  providerCode: string
  providerName: string
  categoryName: string | null
  title: string | null
  content: string | null
  userAvatar: string | null
  /** 1, as number or text, if the consultation has been answered. */
  replyStatus: number | string | null
  mediaResource?: MediaList
  createTime: string | null
}

/** `replyStatus`: "1" lists only answered consultations, "0" only unanswered ones. */
export const mobFindPage = post<PageQuery & { replyStatus?: string }, PageResult<AroundConsultation>>(
  '/consult/mobFindPage',
)
export const save = post<NewConsultation>('/consult/save')
export const deleteById = get<{ modelId: string }>('/consult/deleteById')
