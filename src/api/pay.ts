import type { PaymentProvider } from '@/platform'
import { post } from '@/util/request'

export interface PayOrderRequest {
  /** The amount in fen. */
  totalFee: number | string
  provider: PaymentProvider
  accountCode: string
  body: string
  orderType: number
  recordIdSystem?: string
  sourceType: number
  nickName?: string
  telephone?: string
  enterpriseId?: string
  enterpriseName?: string
  openid?: string
  /** "1" for orders and coupons of the mall. Other payments leave it out. */
  payFrom?: string
  /** With "NATIVE", `$doPay` returns the payment order to its caller, and does not open WeChat or Alipay. */
  tradeType?: string
  platform: string
}

/** Creates a payment order with WeChat or Alipay. `orderInfo` goes to the phone's payment module unchanged. */
export const getPayOrderInfo = post<PayOrderRequest, { orderInfo: unknown }>('/pay/getPayOrderInfo')
