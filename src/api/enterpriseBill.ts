import { get, post, type PageQuery } from '@/util/request'

export const findPageList = post<PageQuery & { enterpriseId: string; areaId: string; status: number | string }>(
  '/enterpriseBill/findAppList',
)
export const findById = get<{ enterpriseId: string; accountPeriod: string }>('/enterpriseBill/findBillDetail')
/** The bills without an invoice. */
export const enterpriseInvoiceList = post<{
  enterpriseId: string
  invoiceStatus: number
  accountPeriod?: string
  feeItemId?: string
}>('/enterpriseBill/invoiceList')
