import type { InvoiceReceiver } from '@/api/invoiceTitle'

export const company = '1'
export const person = '2'

/**
 * The receiver as it is sent. A person has no tax number, but the form keeps a typed one, in case the user switches
 * back to a company.
 */
export const receiverOf = (type: string, { taxNo, ...receiver }: InvoiceReceiver): InvoiceReceiver =>
  type === person ? receiver : { ...receiver, taxNo }
