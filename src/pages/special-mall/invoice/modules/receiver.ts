import type { InvoiceReceiver } from '@/api/invoiceTitle'

export const company = '1'
export const person = '2'

/** The form keeps a tax number for whoever changes their mind; a person has none. */
export const receiverOf = (type: string, { taxNo, ...receiver }: InvoiceReceiver): InvoiceReceiver =>
  type === person ? receiver : { ...receiver, taxNo }
