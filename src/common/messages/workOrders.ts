/*
 * Types four page messages: three carry only an `id`, the last a `RentListing` plus its
 * `rentAreaTag`.
 */
import type { RentListing } from '@/api/rent'

declare module '@/platform/messages' {
  interface PageMessages {
    'key-normal-report-record': { id: string }
    'channel2_repair-report_detail': { id: string }
    'channel2_shipping-discount_detail': { id: string }
    'channe_location-service_detail': RentListing & { rentAreaTag: string }
  }
}
