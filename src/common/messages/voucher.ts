import type { VoucherRow } from '@/api/aroundVoucherUser'

declare module '@/platform/messages' {
  interface PageMessages {
    /**
     * With `continuePay`, the page `special-around/order/settlement` pays the existing order `mainOrderId` and makes no
     * new one.
     */
    channel2_order_settlement: {
      releaseId: string
      providerCode: string
      voucherId: string
      continuePay?: '1'
      mainOrderId?: string
    }
    channel2_coupon_detail: { providerCode?: string; voucherId: string }
    channel2_coupon_verification: VoucherRow
  }
}
