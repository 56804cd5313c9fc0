import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { InvoiceReceiver } from './invoiceTitle'
import type { Yuan } from './types'

/** Paid orders of one kind, and what they add up to. */
export interface OrdersToInvoice {
  /** 1 mall orders, 2 vouchers, 3 activity orders. */
  recordType: number
  orderIds: string[]
  /** Two decimals. */
  money: string
}

interface InvoiceRequest extends OrdersToInvoice, InvoiceReceiver {
  /** "1" company, "2" person. */
  invoiceType: string
  note?: string | null
}

/** A request as it is read back. */
export interface InvoiceApply extends InvoiceReceiver {
  id: string
  recordType: number | string | null
  money: Yuan
  invoiceType: string | null
  note: string | null
  createTime: string | null
  /** One of the covered orders. */
  orderId: string | null
  orderItems: { orderId: string }[] | null
  /** 0 not issued, 1 issued; not every backend tells. */
  issueStatus?: number | null
}

/** For `recordType` 1 and 2. */
export const save = post<InvoiceRequest>('/invoiceApply/save')
/** For `recordType` 3. */
export const applyForMoment = post<InvoiceRequest>('/invoiceApply/applyForMoment')
export const findPageList = post<PageQuery, PageResult<InvoiceApply>>('/invoiceApply/findPageList')
export const findById = get<{ modelId: string }, InvoiceApply | null>('/invoiceApply/findById')
