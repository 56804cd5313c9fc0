import { get, post, type PageQuery } from '@/util/request'

export interface VenueOrderFilter {
  status: number | string
  phone?: string
  phoneFuzzy?: string
  parkId?: string
  itemId?: string
  resourceId?: string
  reserveDateBegin?: string
  reserveDateEnd?: string
}

export const findPageList = post<PageQuery & VenueOrderFilter>('/parkOrderDetail/findPageList')
export const findById = get<{ modelId: string }>('/parkOrderDetail/findById')
export const cancel = get<{ orderId: string }>('/parkOrderDetail/cancelByApp')
