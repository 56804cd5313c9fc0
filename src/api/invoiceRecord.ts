import { get, post, type PageQuery } from '@/util/request'

/** The payer of an apartment invoice, kept for the next request. */
export interface ApartmentInvoiceHeader {
  issueType: string
  payerName: string
  payerRegisterNo: string
  phone: string
  mail: string
}

export interface ApartmentInvoice extends ApartmentInvoiceHeader {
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

export interface EnterpriseInvoice extends InvoiceHeader {
  /** "1" company, "2" person or other. */
  issueType: string
  /** "0" 普通发票, "1" 专用发票. */
  invoiceNature: string
  totalAmount: number | string
  totalMoney: number | string
}

export const apartmentBilling = post<ApartmentInvoice>('/invoiceRecord/apartmentBilling')
export const apartmentPageList = post<PageQuery & { isMyself: number; category: string; contractIds: unknown }>(
  '/invoiceRecord/apartmentPageList',
)
export const findApartmentById = get<{ modelId: string }>('/invoiceRecord/findApartmentById')
export const enterpriseInvoiceSave = post<EnterpriseInvoice>('/invoiceRecord/save')
export const enterpriseInvoiceFindPageList = post<PageQuery & { enterpriseId: string; invoiceNature: string }>(
  '/invoiceRecord/findPageList',
)
export const enterpriseInvoiceFindById = get<{ modelId: string }>('/invoiceRecord/findById')
