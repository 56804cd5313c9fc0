/*
 * Fetches the mall's goods categories, which nest to any depth through `children`.
 */
import { get, type PageQuery } from '@/util/request'
import type { MediaList } from './types'

export interface MallCategory {
  id: string
  name: string
  mediaList: MediaList
  children: MallCategory[] | null
}

export const list = get<PageQuery, MallCategory[] | null>('/shopCategory/list')
