import { get, post, type PageQuery } from '@/util/request'

export interface AroundConsultation {
  providerCode: string
  providerName: string
  title: string
  content: string
  phone: string
  userName: string
  userPhone: string
  fileLength: number
  feedbackUrls: string
  /** JSON text of the uploaded pictures. */
  consultMediaListStr: string
}

/** `replyStatus` "1" answered, "0" not answered. */
export const mobFindPage = post<PageQuery & { replyStatus?: string }>('/consult/mobFindPage')
export const save = post<AroundConsultation>('/consult/save')
export const deleteById = get<{ modelId: string }>('/consult/deleteById')
