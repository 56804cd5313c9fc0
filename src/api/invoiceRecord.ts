import { get, post, type PageQuery, type PageResult } from '@/util/request'
import type { UninvoicedBill } from './enterpriseBill'
import type { Yuan } from './types'

/**
 * The payer named on an invoice for apartment bills, and where the invoice is sent. The app keeps these fields on the
 * phone and fills them in for the next invoice.
 */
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

/**
 * The payer named on an invoice for an enterprise's bill, and where the invoice is sent. The app keeps these fields on
 * the phone and fills them in for the enterprise's next invoice.
 */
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

/** A request for the invoice of one bill. It holds all fields of that bill, so its `id` is the bill's. */
interface EnterpriseInvoice extends InvoiceHeader, UninvoicedBill {
  /** The kind of payer: "0" a company, "1" a person. Absent if the user has not chosen, which means a company. */
  issueType?: string
  /** 0 an ordinary invoice (普票), 1 a special one (专票). A number at first, and text once the user has chosen. */
  invoiceNature: number | string
  totalAmount: Yuan
  /** The same amount as `totalAmount`, as text with two decimals. */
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
  /** A note, which may have several lines. */
  invoiceRemark: string | null
  phone: string | null
  mail: string | null
}

export interface ApartmentInvoiceRecord extends Omit<InvoiceRecord, 'productName' | 'invoiceRemark'> {
  /** The kind of payer: 0 a company, any other value a person. */
  issueType: number | string | null
  /** The invoice's number, with which `findListByInvoice` loads the bills that the invoice covers. */
  orderId: string | null
  /** How many bills the invoice covers. */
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
