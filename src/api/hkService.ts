import { get, post, type PageQuery, type PageResult } from '@/util/request'

export interface HkService {
  id: string
  title: string | null
  address: string | null
  /** The paths of the pictures, joined by ",". */
  cover: string | null
  /** Labels joined by ",". */
  tag: string | null
  description: string | null
  /** HTML. */
  content: string | null
  longitude: number | string | null
  latitude: number | string | null
  providerName: string | null
}

/** `categoryCode`: 1 food, 2 leisure, 3 jobs, 4 medical care; null lists all. */
export const findPageList = post<PageQuery & { keyword: string; categoryCode: number | null }, PageResult<HkService>>(
  '/hkService/findPageList',
)
export const findById = get<{ modelId: string }, HkService | null>('/hkService/findById')
