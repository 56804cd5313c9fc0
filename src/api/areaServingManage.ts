import { post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface ServiceItem {
  id: string
  cover: ImageRef | null
  mainTitle: string | null
  briefContent: string | null
  subtitle: string | null
  note: string | null
  /** Of the manager in charge. */
  phone: string | null
  /** The number 0: the detail is `content`; anything else: the page at `linkUrl`. */
  linkType: number | string | null
  linkUrl: string | null
  content: string | null
  /** None or 0: consultations are taken. */
  buttonOpen: number | string | null
}

type ItemQuery = PageQuery & { dicId: string; current: string; size: string }

export const page = post<ItemQuery, PageResult<ServiceItem>>('/areaServingManage/page')
