import { get, post, type PageQuery } from '@/util/request'
import type { InvoiceReceiver } from './invoiceTitle'

export interface InvoiceApply extends InvoiceReceiver {
  /** 1 mall orders, 2 vouchers, 3 activity orders. */
  recordType: number
  orderIds: string[]
  /** Two decimals. */
  money: string
  /** "1" company, "2" person. */
  invoiceType: string
  note?: string
}

/** For `recordType` 1 and 2. */
export const save = post<InvoiceApply>('/invoiceApply/save')
/** For `recordType` 3. */
export const applyForMoment = post<InvoiceApply>('/invoiceApply/applyForMoment')
export const findPageList = post<PageQuery>('/invoiceApply/findPageList')
export const findById = get<{ modelId: string }>('/invoiceApply/findById')
