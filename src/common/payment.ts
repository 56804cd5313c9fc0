import { getPayOrderInfo, type PayOrderRequest } from '@/api/pay'
import { doWithout, toast } from '@/platform'
import { payOrder, PaymentError } from '@/platform/payment'
import { tellUser } from './modal'
import { leftPage } from './texts'

export type PayRequest = Omit<PayOrderRequest, 'platform'> & {
  /** The caller tells of a failure itself. */
  noErrorTips?: boolean
}

export const paymentFailureText = (failure: unknown) =>
  failure instanceof PaymentError ? failure.text : `支付失败,原因为: ${String(failure)}`

/** For a failure after the provider was opened: whether it is certain that no money has gone. */
export const isCertainlyUnpaid = (failure: unknown) => failure instanceof PaymentError && failure.kind !== 'unknown'

export const noPayOrder = '获取预支付定单失败'

/** Hands an order to the phone's payment module, and tells of its failure unless the caller does. */
async function launchPayment(order: Parameters<typeof payOrder>[0], noErrorTips = false) {
  try {
    return await payOrder(order)
  } catch (failure) {
    if (!noErrorTips) void tellUser({ content: paymentFailureText(failure) })
    throw failure
  }
}

function refuse(reason: string): never {
  toast(reason)
  throw reason
}

/**
 * Pays the order of a stored record. Resolves when the money has gone, or, for `tradeType` "NATIVE", with the order
 * alone; rejects with the reason or with the payment module's failure. `mayOpen` is asked just before the provider opens.
 */
export async function $doPay(request: PayRequest, mayOpen = () => true): Promise<unknown> {
  const fen = Number(request.totalFee)
  if (!Number.isSafeInteger(fen) || fen <= 0) refuse('totalFee不能为空')
  if (!request.provider) refuse('provider不能为空')

  const reply = await getPayOrderInfo({ ...request, platform: 'app-plus' }).catch(doWithout)
  if (!reply?.data) throw noPayOrder
  if (request.tradeType === 'NATIVE') return reply.data
  if (!mayOpen()) throw leftPage
  return launchPayment({ provider: request.provider, orderInfo: reply.data.orderInfo }, request.noErrorTips)
}
