import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { UninvoicedBill } from './enterpriseBill'
import type { Yuan } from './types'

/** The payer of an apartment invoice, kept for the next request. */
export interface ApartmentInvoiceHeader {
  issueType: string
  payerName: string
  payerRegisterNo: string
  phone: string
  mail: string
}

interface ApartmentInvoice extends ApartmentInvoiceHeader {
  category: string
  billIds: string[]
  productNum: string
  totalAmount: string
}

/** The payer of an enterprise invoice, kept for the next request. */
export interface InvoiceHeader {
  payerName: string
  payerRegisterNo: string
  payerAddress: string
  payerTel: string
  payerBankName: string
  payerAccount: string
  phone: string
  mail: string
}

/** Goes out with all fields of the bill, its `id` among them. */
interface EnterpriseInvoice extends InvoiceHeader, UninvoicedBill {
  /** "0" company, "1" person; absent while the user has not chosen, which means a company. */
  issueType?: string
  /** 0 ordinary, 1 special; as text once the user has chosen. */
  invoiceNature: number | string
  totalAmount: Yuan
  /** Two decimals. */
  totalMoney: string
}

export interface InvoiceRecord {
  id: string
  /** 0 not issued, 1 issued. */
  issueStatus: number | null
  invoiceDate: string | null
  createTime: string | null
  productName: string | null
  payerName: string | null
  payerRegisterNo: string | null
  totalAmount: Yuan
  /** May have several lines. */
  invoiceRemark: string | null
  phone: string | null
  mail: string | null
}

export interface ApartmentInvoiceRecord extends Omit<InvoiceRecord, 'productName' | 'invoiceRemark'> {
  /** 0 a company, anything else a person. */
  issueType: number | string | null
  /** The invoice's number, by which its bills are found. */
  orderId: string | null
  /** How many bills it covers. */
  orderNum: number | null
}

export const apartmentBilling = post<ApartmentInvoice>('/invoiceRecord/apartmentBilling')
export const apartmentPageList = post<
  PageQuery & { isMyself: number; category: string; contractIds: string[] },
  PageResult<ApartmentInvoiceRecord>
>('/invoiceRecord/apartmentPageList')
export const findApartmentById = get<{ modelId: string }, ApartmentInvoiceRecord | null>(
  '/invoiceRecord/findApartmentById',
)
export const enterpriseInvoiceSave = post<EnterpriseInvoice>('/invoiceRecord/save')
export const enterpriseInvoiceFindPageList = post<
  PageQuery & { enterpriseId: string; invoiceNature: number },
  PageResult<InvoiceRecord>
>('/invoiceRecord/findPageList')
export const enterpriseInvoiceFindById = get<{ modelId: string }, InvoiceRecord | null>('/invoiceRecord/findById')
