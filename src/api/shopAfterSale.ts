import { get, post, type PageQuery } from '@/util/request'

export interface AfterSaleRequest {
  serviceType: number | string
  orderId: string
  reason: string
  applyRefundPrice: number | string
  problemDesc: string
  fileLength: number
  medias?: unknown
}

export const save = post<AfterSaleRequest>('/shopAfterSale/save')
export const refundLogistics = post<{ id: string; logisticsNo: string; logisticsName: string; deliverTime: string }>(
  '/shopAfterSale/refundLogistics',
)
/** `id`: a search text. */
export const findList = post<PageQuery & { id?: string }>('/shopAfterSale/findList')
export const findApplyingList = post<PageQuery & { id?: string }>('/shopAfterSale/findApplyingList')
export const findById4App = get<{ modelId: string }>('/shopAfterSale/findById4App')
export const cancel = get<{ modelId: string }>('/shopAfterSale/cancel')
