import type { ParkingPayOrder } from '@/api/parkingService'
import { noPayOrder } from '@/common/payment'
import { doWithout } from '@/platform'
import { payOrder } from '@/platform/payment'
import { payProviders } from '@/platform/payProviders'
import { getPayOrderInfo } from './parkingClient'

/**
 * Lets the user pay for parking with the provider that `payWay` names, or with Alipay if no provider has this `payWay`.
 * Rejects with a text if the parking service gives no payment order. With `tradeType` "NATIVE", it returns the
 * service's answer, and opens no provider.
 */
export async function pay(order: ParkingPayOrder, beforeOpening = () => {}): Promise<unknown> {
  const reply = await getPayOrderInfo(order).catch(doWithout)
  if (reply && order.tradeType === 'NATIVE') return reply
  if (!reply?.data?.payLaunchKey) throw noPayOrder
  beforeOpening()
  const provider = payProviders.find(({ payWay }) => payWay === order.payWay)?.id ?? 'alipay'
  return payOrder({ provider, orderInfo: reply.data.payLaunchKey })
}
