import { post, type PageQuery, type PageResult } from '@/util/request'
import type { ImageRef } from './types'

export interface ServiceItem {
  id: string
  cover: ImageRef | null
  mainTitle: string | null
  briefContent: string | null
  subtitle: string | null
  note: string | null
  /** The phone number of the manager who is in charge of this service. */
  phone: string | null
  /**
   * The number 0 if `content` holds the details. For any other value, even "0", the web page at `linkUrl` shows them.
   */
  linkType: number | string | null
  linkUrl: string | null
  content: string | null
  /** 0 or null if users can ask for a consultation. */
  buttonOpen: number | string | null
}

type ItemQuery = PageQuery & { dicId: string; current: string; size: string }

export const page = post<ItemQuery, PageResult<ServiceItem>>('/areaServingManage/page')
