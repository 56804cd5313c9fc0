import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { InvoiceReceiver } from './invoiceTitle'
import type { Yuan } from './types'

/** Paid orders of one kind for which the user requests an invoice, and their total. */
export interface OrdersToInvoice {
  /** 1 mall orders, 2 vouchers, 3 activity orders. */
  recordType: number
  orderIds: string[]
  /** The total in yuan, with two decimals. */
  money: string
}

interface InvoiceRequest extends OrdersToInvoice, InvoiceReceiver {
  /** Who gets the invoice: "1" a company, "2" a person. */
  invoiceType: string
  note?: string | null
}

/** A request for an invoice, as the backend has stored it. */
export interface InvoiceApply extends InvoiceReceiver {
  id: string
  recordType: number | string | null
  money: Yuan
  invoiceType: string | null
  note: string | null
  createTime: string | null
  /**
   * The id of one of the orders that the invoice covers. The page that shows this invoice request links to that order,
   * unless the invoice is for vouchers.
   */
  orderId: string | null
  orderItems: { orderId: string }[] | null
  /** 0 not issued, 1 issued. If the backend leaves it out, the app shows no status. */
  issueStatus?: number | null
}

/** Requests an invoice for mall orders or vouchers (`recordType` 1 and 2). */
export const save = post<InvoiceRequest>('/invoiceApply/save')
/** Requests an invoice for activity orders (`recordType` 3). */
export const applyForMoment = post<InvoiceRequest>('/invoiceApply/applyForMoment')
export const findPageList = post<PageQuery, PageResult<InvoiceApply>>('/invoiceApply/findPageList')
export const findById = get<{ modelId: string }, InvoiceApply | null>('/invoiceApply/findById')
