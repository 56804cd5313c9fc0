import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { contractIds: unknown; payStatus: number; invoiceStatus?: number }>(
  '/apartmentBill/findPageList',
)
export const findById = get<{ itemId: string }>('/apartmentBill/findById')
export const findListByInvoice = get<{ invoiceNum: string }>('/apartmentBill/findListByInvoice')
/** Holds the bill for the payment that follows. */
export const saveRedis = post<{ payerName: string }>('/apartmentBill/saveRedis')
export const save = post<object>('/apartmentBill/save')
