import type { BillFeeItem, EnterpriseBill, UninvoicedBill } from '@/api/enterpriseBill'
import type { InvoiceApply, OrdersToInvoice } from '@/api/invoiceApply'
import type { InvoiceTitle } from '@/api/invoiceTitle'

type Empty = Record<string, never>

declare module '@/platform/messages' {
  interface PageMessages {
    /**
     * Makes the list of invoice titles send `invoicettitleRecords` to its opener whenever the user adds, changes or
     * deletes a title there.
     */
    channe_invoicet_title_records: true
    invoicettitleRecords: Empty
    'channe_special-mall_invoice_detail': InvoiceTitle
    channe_invoicet_addtitle: undefined
    /** The title as the user has saved it, without an `id` if it is new. */
    invoicetAddTitle: Partial<InvoiceTitle>
    'channe_invoicet_add-from': OrdersToInvoice
    invoicetAddFrom: undefined
    channel2_invoice_invoice_detail: InvoiceApply

    'key-corporation-bill-detail': EnterpriseBill
    'key-electric-bill-detail': Pick<BillFeeItem, 'calcType' | 'billEle' | 'noteList'>
    'invoice-money': { bill: UninvoicedBill; totalMoney: string }
    /** The user has requested an invoice for the bills that the opener has sent. */
    invoiceList: Empty
    data: { enterpriseId: string }
    'key-2-invoice-history-details': { id: string }
  }
}
