export type PaymentProvider = 'wxpay' | 'alipay'
/** `orderInfo` goes to the payment module as the backend made it. */
export interface PaymentOrder {
  provider: PaymentProvider
  orderInfo: unknown
}
export type PaymentOutcome = 'paid' | 'cancelled' | 'failed' | 'unknown'
