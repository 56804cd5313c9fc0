import type { ParkingPayOrder } from '@/api/parkingService'
import { noPayOrder } from '@/common/payment'
import { doWithout } from '@/platform'
import { payOrder } from '@/platform/payment'
import { getPayOrderInfo } from './parkingClient'

/**
 * Lets the user pay for parking with WeChat or Alipay. Rejects with a text if the parking service gives no payment
 * order. With `tradeType` "NATIVE", it returns the service's answer, and opens neither app.
 */
export async function pay(order: ParkingPayOrder, beforeOpening = () => {}): Promise<unknown> {
  const reply = await getPayOrderInfo(order).catch(doWithout)
  if (reply && order.tradeType === 'NATIVE') return reply
  if (!reply?.data?.payLaunchKey) throw noPayOrder
  beforeOpening()
  const provider = order.payWay === 'wxv2pay' ? 'wxpay' : 'alipay'
  return payOrder({ provider, orderInfo: reply.data.payLaunchKey })
}
