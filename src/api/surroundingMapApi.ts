/*
 * Fetches places with their coordinates page by page; each field may be null, so check both
 * coordinates before using them.
 */
import { post, type PageQuery, type PageResult } from '@/util/request'

export interface SurroundingPlace {
  address: string | null
  longitude: number | string | null
  latitude: number | string | null
  color: string | null
}

export const page = post<PageQuery, PageResult<SurroundingPlace> | null>('/surroundingMap/page')
