import type { InvoiceReceiver } from '@/api/invoiceTitle'

export const company = '1'
export const person = '2'

/**
 * The receiver as it is sent: for a person, without a tax number. The form keeps a number that was typed, in case the
 * user switches back to a company.
 */
export const receiverOf = (type: string, { taxNo, ...receiver }: InvoiceReceiver): InvoiceReceiver =>
  type === person ? receiver : { ...receiver, taxNo }
