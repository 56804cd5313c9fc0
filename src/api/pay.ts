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
  /** "NATIVE" only creates the payment order, without opening WeChat or Alipay. */
  tradeType?: string
  platform: string
}

/** The phone's payment module gets `orderInfo` unchanged. */
export const getPayOrderInfo = post<PayOrderRequest, { orderInfo: unknown }>('/pay/getPayOrderInfo')
