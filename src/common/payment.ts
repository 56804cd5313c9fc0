import { getPayOrderInfo, type PayOrderRequest } from '@/api/pay'
import { doWithout, toast } from '@/platform'
import { payOrder, PaymentError } from '@/platform/payment'
import { tellUser } from './modal'

export type PayRequest = Omit<PayOrderRequest, 'platform'> & {
  /** Show no dialog when the payment fails: the caller tells the user. */
  noErrorTips?: boolean
}

export const paymentFailureText = (failure: unknown) =>
  failure instanceof PaymentError ? failure.text : `支付失败,原因为: ${String(failure)}`

/** Whether this is a failure of the payment module after which the user has certainly not paid. */
export const isCertainlyUnpaid = (failure: unknown) => failure instanceof PaymentError && failure.kind !== 'unknown'

/** Thrown by `$doPay` and by the parking payment if they got no payment order to hand to WeChat or Alipay. */
export const noPayOrder = '获取预支付定单失败'

/**
 * The dialog that says why a payment failed. Undefined if `$doPay` has refused the request because of its amount or
 * provider: a toast has then told the user.
 */
export function failureDialog(failure: unknown) {
  if (failure === noPayOrder) return { title: '支付失败', content: noPayOrder }
  return typeof failure === 'string' ? undefined : { content: paymentFailureText(failure) }
}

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
 * Lets the user pay with WeChat or Alipay, and resolves once the user has paid. With `tradeType` "NATIVE", it only
 * returns the backend's payment order. `beforeOpening` runs just before WeChat or Alipay opens, and can prevent that by
 * throwing.
 */
export async function $doPay(request: PayRequest, beforeOpening = () => {}): Promise<unknown> {
  const fen = Number(request.totalFee)
  if (!Number.isSafeInteger(fen) || fen <= 0) refuse('totalFee不能为空')
  if (!request.provider) refuse('provider不能为空')

  const reply = await getPayOrderInfo({ ...request, platform: 'app-plus' }).catch(doWithout)
  if (!reply?.data) throw noPayOrder
  if (request.tradeType === 'NATIVE') return reply.data
  beforeOpening()
  return launchPayment({ provider: request.provider, orderInfo: reply.data.orderInfo }, request.noErrorTips)
}
