import { get, post, type PageQuery } from '@/util/request'

/** To whom an invoice is made out: a company or a person. Fields that were never filled in are absent or null. */
export interface InvoiceReceiver {
  title?: string | null
  taxNo?: string | null
  email?: string | null
  address?: string | null
  mobile?: string | null
  bankName?: string | null
  bankNo?: string | null
}

export interface InvoiceTitle extends InvoiceReceiver {
  id: string
  /** "1" company, "2" person. */
  type: string | null
  /**
   * 1 for the stored receiver that the form for an invoice request shows at first. The backend answers this as text,
   * and takes it as a number.
   */
  isDefault: number | string | null
}

export const findAppList = get<Partial<PageQuery>, InvoiceTitle[] | null>('/invoiceTitle/findAppList')
/** Stores a new receiver or, if `id` is given, changes the stored one. */
export const save = post<Omit<InvoiceTitle, 'id'> & { id?: string }>('/invoiceTitle/save')
export const deleteById = get<{ modelId: string }>('/invoiceTitle/deleteById')
export const setDefault = get<{ modelId: string }>('/invoiceTitle/setDefault')
