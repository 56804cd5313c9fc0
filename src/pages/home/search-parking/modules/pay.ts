import type { ParkingPayOrder } from '@/api/parkingService'
import { noPayOrder } from '@/common/payment'
import { doWithout } from '@/platform'
import { payOrder } from '@/platform/payment'
import { getPayOrderInfo } from './parkingClient'

/**
 * Makes a payment order at the parking service, and lets the user pay it with WeChat or Alipay. With `tradeType`
 * "NATIVE", it only makes the order. Rejects with a text if no order was made, or with the failure of the payment.
 */
export async function pay(order: ParkingPayOrder, beforeOpening = () => {}): Promise<unknown> {
  const reply = await getPayOrderInfo(order).catch(doWithout)
  if (reply && order.tradeType === 'NATIVE') return reply
  if (!reply?.data?.payLaunchKey) throw noPayOrder
  beforeOpening()
  const provider = order.payWay === 'wxv2pay' ? 'wxpay' : 'alipay'
  return payOrder({ provider, orderInfo: reply.data.payLaunchKey })
}
