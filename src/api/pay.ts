import { post } from '@/util/request'

export interface PayOrderRequest {
  /** The amount in fen. */
  totalFee: number | string
  provider: 'wxpay' | 'alipay'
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
  /** "1" for orders and coupons of the mall. */
  payFrom?: string
  /** With "NATIVE", the app only creates the payment order, and opens neither WeChat nor Alipay. */
  tradeType?: string
  platform: string
}

/**
 * Creates a payment order with WeChat or Alipay. The app hands its `orderInfo` to the phone's payment module unchanged.
 */
export const getPayOrderInfo = post<PayOrderRequest, { orderInfo: unknown }>('/pay/getPayOrderInfo')
