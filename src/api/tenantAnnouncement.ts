import { get, post, withoutToast, type PageQuery } from '@/util/request'

export interface AnnouncementFilter {
  areaId: string
  tenantId: string
  /** "1" notices, "2" news, "3" district news, "4" carousel */
  dicId: string
}

export const list = post<PageQuery & AnnouncementFilter & { position?: number }>('/tenantAnnouncement/list')
export const findAllList = post<PageQuery & AnnouncementFilter & { displayLocation?: number }>(
  '/tenantAnnouncement/findAllList')
export const getInfo = get<{ id: string; userName: string }>('/tenantAnnouncement/getInfo')
export const findById = get<{ id: string }>('/tenantAnnouncement/findById')
export const findUnConfirmInfo = get<{ areaId: string }, { total: number }>(
  '/tenantAnnouncement/findUnConfirmInfo', withoutToast)
/** the answer of `findUnConfirmInfo`, with the area */
export const confirmInfo = post<{ areaId: string }>('/tenantAnnouncement/confirmInfo', withoutToast)
