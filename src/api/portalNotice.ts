/*
 * Requests notices, page by page or singly; `findById` takes the id as `modelId` and can answer
 * null.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface PortalNotice {
  id: string
  title: string
  publishTime: string
  /** HTML. */
  content: string
  readCount: number
  isRead: number
}

export const findPageList = post<PageQuery, PageResult<PortalNotice>>('/portalNotice/findPageList')
export const findById = get<{ modelId: string }, PortalNotice | null>('/portalNotice/findById')
