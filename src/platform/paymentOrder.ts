export type PaymentProvider = 'wxpay' | 'alipay'
/** `orderInfo` goes to the payment module as the backend made it. */
export interface PaymentOrder {
  provider: PaymentProvider
  orderInfo: unknown
}
/** Of an unknown end the money may have gone or not; after silence, it has. */
export type PaymentOutcome = 'paid' | 'cancelled' | 'failed' | 'unknown' | 'unknown-unpaid' | 'silence'
