import type { ParkingPayOrder } from '@/api/parkingService'
import { noPayOrder } from '@/common/payment'
import { doWithout } from '@/platform'
import { payOrder } from '@/platform/payment'
import { getPayOrderInfo } from './parkingClient'

/**
 * Pays for a stay at the parking service. Rejects with a text if no payment order could be made, otherwise with the
 * failure of the payment itself.
 */
export async function pay(order: ParkingPayOrder, beforeOpening = () => {}): Promise<unknown> {
  const reply = await getPayOrderInfo(order).catch(doWithout)
  if (reply && order.tradeType === 'NATIVE') return reply
  if (!reply?.data?.payLaunchKey) throw noPayOrder
  beforeOpening()
  const provider = order.payWay === 'wxv2pay' ? 'wxpay' : 'alipay'
  return payOrder({ provider, orderInfo: reply.data.payLaunchKey })
}
