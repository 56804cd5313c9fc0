import { post } from '@/util/request'

export interface PayOrderRequest {
  /** Fen. */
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
  /** "1" for the mall. */
  payFrom?: string
  /** "NATIVE" asks for the order without paying. */
  tradeType?: string
  platform: string
}

/** `orderInfo` goes to the phone's payment module as it is. */
export const getPayOrderInfo = post<PayOrderRequest, { orderInfo: unknown }>('/pay/getPayOrderInfo')
