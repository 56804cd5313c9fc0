/*
 * Adds the payload types of messages about apartment leases, bills and invoices to `PageMessages`.
 * The imports make this a module, so the block extends the platform's interface.
 */
import type { ApartmentBill } from '@/api/apartmentBill'
import type { ApartmentInvoiceRecord } from '@/api/invoiceRecord'
import type { LeaseTerminationRequest } from '@/api/leaseTerminationApi'

declare module '@/platform/messages' {
  interface PageMessages {
    'channel2_apply-detail:apartment': LeaseTerminationRequest
    'channel2_apply-apartment_detail:lease': { data: ApartmentBill | ApartmentInvoiceRecord }
    'invoice-money:apartment': { selectBills: ApartmentBill[]; totalMoney: string }
    'channel2_invoice-charge-record': ApartmentInvoiceRecord
  }
}
