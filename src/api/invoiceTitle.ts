import { get, post, type PageQuery } from '@/util/request'

/** Who gets an invoice. */
export interface InvoiceReceiver {
  title: string
  taxNo?: string
  email: string
  address?: string
  mobile?: string
  bankName?: string
  bankNo?: string
}

export interface InvoiceTitle extends InvoiceReceiver {
  id?: string
  /** "1" company, "2" person. */
  type: string
  isDefault: number | string
}

export const findAppList = get<Partial<PageQuery>>('/invoiceTitle/findAppList')
export const save = post<InvoiceTitle>('/invoiceTitle/save')
export const deleteById = get<{ modelId: string }>('/invoiceTitle/deleteById')
export const setDefault = get<{ modelId: string }>('/invoiceTitle/setDefault')
