import { computed, type Ref } from 'vue'
import type { ApartmentInvoiceHeader, InvoiceHeader } from '@/api/invoiceRecord'
import { APARTMENT_INVOICE_INFO, INVOICE_INFO, INVOICE_INFO_OWNER } from '../cache'
import { keptRef } from '../keptRef'

/** What the user has last filled in for an invoice, offered for the next one. */
export function useInvoiceHeaders(enterpriseId: Ref<string>) {
  const apartmentInvoiceInfo = keptRef<Partial<ApartmentInvoiceHeader>>(APARTMENT_INVOICE_INFO, {})
  const header = keptRef<Partial<InvoiceHeader>>(INVOICE_INFO, {})
  const owner = keptRef(INVOICE_INFO_OWNER, '')

  return {
    apartmentInvoiceInfo,
    /**
     * Empty if another enterprise has given the header: its name and tax number must not stand on this one's invoices.
     */
    invoiceInfo: computed(() => (owner.value === enterpriseId.value ? header.value : {})),
    saveInvoiceInfo(filledIn: InvoiceHeader) {
      header.value = filledIn
      owner.value = enterpriseId.value
    },
    saveApartmentInvoiceInfo(filledIn: ApartmentInvoiceHeader) {
      apartmentInvoiceInfo.value = filledIn
    },
    forget() {
      apartmentInvoiceInfo.value = {}
      header.value = {}
    },
  }
}
