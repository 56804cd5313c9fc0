/*
 * Declares the typed requests for venues: a paged search that takes a keyword, and a lookup of one
 * venue by `id`. The lookup can answer null, so callers must check before they read a field.
 */
import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface ParkVenue {
  id: string
  name: string
  image: ImageRef | null
  workTime: string | null
  address: string | null
  /** The administrators' phone numbers, joined by ","; users call the first. */
  adminMobile: string | null
  notice: string | null
  introduction: string | null
  announcementList: { content: string; level: number }[] | null
}

export const parkInfoFindPageList = post<PageQuery & { keyword: string }, PageResult<ParkVenue>>(
  '/parkInfo/findPageList',
)
export const parkInfo = get<{ id: string }, ParkVenue | null>('/parkInfo/findById')
