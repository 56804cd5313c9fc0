import { getPayOrderInfo, type PayOrderRequest } from '@/api/pay'
import { DeviceError, doWithout, payOrder, toast } from '@/platform'
import { tellUser } from './modal'
import { leftPage } from './texts'

export type PayRequest = Omit<PayOrderRequest, 'platform'> & {
  /** The caller tells of a failure itself. */
  noErrorTips?: boolean
}

export const unknownResult = '支付结果未知!'

/** Looked for in the payment module's words; the first entry that occurs there speaks. */
const failureTexts = [
  ['微信:-1', '支付失败!'],
  ['微信:-2', '支付失败,用户取消支付!'],
  ['微信:-3', '支付失败,发送失败!'],
  ['微信:-4', '支付失败,授权失败!'],
  ['微信:-5', '支付失败,微信不支持!'],
  ['支付宝:6001', '支付失败,用户取消支付!'],
  ['支付宝:62001', '支付失败,用户取消支付!'],
  ['支付宝:4000', '订单支付失败!'],
  ['支付宝:5000', '支付失败,重复请求!'],
  ['支付宝:6002', '支付失败,网络连接出错!'],
  ['支付宝:6004', unknownResult],
  ['结果未知', unknownResult],
]

const messageOf = (failure: unknown) => (failure as { message?: string } | null)?.message ?? String(failure)

export function paymentFailureText(failure: unknown) {
  const message = messageOf(failure)
  return failureTexts.find(([code]) => message.includes(code))?.[1] ?? `支付失败,原因为: ${message}`
}

/** Cancelled, refused or impossible. */
const certainFailures = /微信:-[1245](?!\d)|支付宝:(?:6001|62001|4000|4001)(?!\d)/

/** Whether no money can have gone. After any other end, also one that the app has never heard of, nobody knows. */
export const isCertainlyUnpaid = (failure: unknown) =>
  typeof failure === 'string' ||
  certainFailures.test(messageOf(failure)) ||
  // Without a code the words decide.
  (failure instanceof DeviceError && failure.kind !== 'failed' && !/:-?\d/.test(failure.message))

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
 * alone; rejects with the reason or with the payment module's failure. Nothing opens unless it `isWanted` still.
 */
export async function $doPay(request: PayRequest, isWanted = () => true): Promise<unknown> {
  const fen = Number(request.totalFee)
  if (!Number.isSafeInteger(fen) || fen <= 0) refuse('totalFee不能为空')
  if (!request.provider) refuse('provider不能为空')

  const reply = await getPayOrderInfo({ ...request, platform: 'app-plus' }).catch(doWithout)
  if (!reply?.data) throw noPayOrder
  if (request.tradeType === 'NATIVE') return reply.data
  if (!isWanted()) throw leftPage
  return launchPayment({ provider: request.provider, orderInfo: reply.data.orderInfo }, request.noErrorTips)
}
