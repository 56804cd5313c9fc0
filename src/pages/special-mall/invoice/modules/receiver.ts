import type { InvoiceReceiver } from '@/api/invoiceTitle'

export const company = '1'
export const person = '2'

/** The receiver as it is sent: a person has no tax number, though the form keeps a typed one for a switch back. */
export const receiverOf = (type: string, { taxNo, ...receiver }: InvoiceReceiver): InvoiceReceiver =>
  type === person ? receiver : { ...receiver, taxNo }
