import { get } from '@/util/request'

export interface InvoiceCompany {
  payerName: string | null
  payerRegisterNo: string | null
}

export const findListByName = get<{ name: string }, InvoiceCompany[] | null>('/invoiceCompany/findListByName')
