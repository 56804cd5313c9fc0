import { get, post, withoutToast, type ListResult, type PageQuery } from '@/util/request'
import type { ImageRef } from './types'

/** A notice, a news item or a carousel picture. */
export interface TenantAnnouncement {
  id: string
  informationName: string
  subtitle: string | null
  cover: ImageRef | null
  createTime: string
  releaseTime: string
  /** 0 if the user has not read this notice or news item, 1 if they have. */
  isRead: number
  /**
   * What opens when the user taps this notice, news item or picture: 0 the text in `informationContent`, 1 the record
   * that `infoType` and `relateId` name, 2 the web page in `linkUrl`. For a link that begins with "smartcity3", see
   * `switch2Ks3`.
   */
  isOutLink: number
  linkUrl: string | null
  /** The kind of the linked record: "0" activity, "1" notice, "2" news, "3" district news, "4" carousel picture. */
  infoType: string | null
  relateId: string | null
  /** HTML. */
  informationContent: string
  viewCount: number
}

interface AnnouncementFilter {
  areaId: string
  tenantId: string
  /** The list to load: "1" notices, "2" news, "3" district news, "4" carousel pictures. */
  dicId: string
}

type ListQuery = Partial<PageQuery> & AnnouncementFilter & { position?: number }

/** Some backends misspell `total`, the number of rows in the whole list, as `todal`. */
export const list = post<ListQuery, ListResult<TenantAnnouncement> & { todal?: number }>('/tenantAnnouncement/list')
export const findAllList = post<
  PageQuery & AnnouncementFilter & { displayLocation?: number },
  TenantAnnouncement[] | null
>('/tenantAnnouncement/findAllList')
export const getInfo = get<{ id: string; userName: string }, TenantAnnouncement>('/tenantAnnouncement/getInfo')
export const findById = get<{ id: string }, TenantAnnouncement>('/tenantAnnouncement/findById')
/**
 * For the message "截至…,共有…条更新！" on the classic home: how many notices and news items have appeared since the user last
 * closed that message, and when the backend counted them.
 */
export interface UpdateSummary {
  total: number
  queryTime: string
}
export const findUnConfirmInfo = get<{ areaId: string }, UpdateSummary>('/tenantAnnouncement/findUnConfirmInfo', {
  isBackground: true,
})
export const confirmInfo = post<{ areaId: string } & UpdateSummary>('/tenantAnnouncement/confirmInfo', withoutToast)
