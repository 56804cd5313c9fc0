import { get, post, type PageQuery } from '@/util/request'

/** Who gets an invoice. What was never filled in is absent or null. */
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
  /** Comes as "1" or "0", and is saved as a number. */
  isDefault: number | string | null
}

export const findAppList = get<Partial<PageQuery>, InvoiceTitle[] | null>('/invoiceTitle/findAppList')
/** With an `id` it changes that title. */
export const save = post<Omit<InvoiceTitle, 'id'> & { id?: string }>('/invoiceTitle/save')
export const deleteById = get<{ modelId: string }>('/invoiceTitle/deleteById')
export const setDefault = get<{ modelId: string }>('/invoiceTitle/setDefault')
