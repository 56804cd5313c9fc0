import { computed, type Ref } from 'vue'
import type { ApartmentInvoiceHeader, InvoiceHeader } from '@/api/invoiceRecord'
import { APARTMENT_INVOICE_INFO, INVOICE_INFO, INVOICE_INFO_OWNER } from '../cache'
import { keptRef } from '../keptRef'

/** What the user has last filled in for an invoice. The app offers it for the next one. */
export function useInvoiceHeaders(enterpriseId: Ref<string>) {
  const apartmentInvoiceInfo = keptRef<Partial<ApartmentInvoiceHeader>>(APARTMENT_INVOICE_INFO, {})
  const header = keptRef<Partial<InvoiceHeader>>(INVOICE_INFO, {})
  const owner = keptRef(INVOICE_INFO_OWNER, '')

  return {
    apartmentInvoiceInfo,
    /**
     * The last invoice header, if it was filled in for the current enterprise. Otherwise empty: no invoice may get the
     * name and tax number of another enterprise.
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
