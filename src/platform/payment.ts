import { onInFront } from './app'
import { ask } from './asking'
import { DeviceError, asDeviceError, type FailureKind } from './errors'
import { pause } from './painting'
import type { PaymentOrder, PaymentProvider } from './paymentOrder'
import { shell } from './shell'

const providers = [
  { id: 'wxpay', name: '微信' },
  { id: 'alipay', name: '支付宝' },
] as const
const labels: Record<PaymentProvider, string> = { wxpay: '微信:', alipay: '支付宝:' }

/** Its message starts with the channel's label and code, by which the texts for the user are found. */
class PaymentError extends DeviceError {
  override name = 'PaymentError'
  constructor(
    kind: FailureKind,
    readonly provider: PaymentProvider,
    readonly code: string,
    text = '',
  ) {
    super(kind, `${labels[provider]}${code} ${text}`.trim())
  }
}

type Failure = [kind: FailureKind, wxpay: string, alipay: string, text: string]
const failures: Record<'cancelled' | 'failed' | 'unknown' | 'offline' | 'unavailable', Failure> = {
  cancelled: ['cancelled', '-2', '6001', '用户取消支付'],
  failed: ['failed', '-1', '4000', '支付失败'],
  unknown: ['failed', '-8', '6004', '支付结果未知，请稍后在订单中查看'],
  offline: ['failed', '-3', '6002', '网络连接出错'],
  unavailable: ['unavailable', '-5', '4001', '当前设备不支持该支付方式'],
}

export function paymentFailure(outcome: keyof typeof failures, provider: PaymentProvider) {
  const [kind, wxpay, alipay, text] = failures[outcome]
  return new PaymentError(kind, provider, provider === 'wxpay' ? wxpay : alipay, text)
}

/** What a native payment module has to offer; until one is built in, the shell answers "unavailable". */
interface PaymentPlugin {
  providers: () => Promise<{ ids: PaymentProvider[] }>
  /** Rejects with the channel's own code. */
  pay: (order: PaymentOrder) => Promise<{ result?: string }>
}
// A plugin must not leave an async function by itself: it would be taken for a promise.
const nativePayment = async () => {
  const { registerPlugin } = await import('@capacitor/core')
  return { plugin: registerPlugin<PaymentPlugin>('Payment') }
}

/** The payment channels of this device. */
export async function paymentProviders(): Promise<{ id: PaymentProvider; name: string }[]> {
  if (!shell()) return __FOR_LOCAL_BACKEND__ ? [...providers] : []
  const ids = await nativePayment()
    .then(({ plugin }) => plugin.providers())
    .then(
      answer => answer.ids,
      (): PaymentProvider[] => [],
    )
  return providers.filter(({ id }) => ids.includes(id))
}

/** Whoever is back in the app for so long without an answer will get none. */
const longestSilence = 8000

async function silenceAfter(returned: Promise<unknown>, provider: PaymentProvider): Promise<never> {
  await returned
  await pause(longestSilence)
  throw paymentFailure('unknown', provider)
}

async function payOnPhone(order: PaymentOrder) {
  let stop = () => {}
  /** From the provider's app, which has covered this one. */
  const userReturns = new Promise<void>(resolve => (stop = onInFront(inFront => inFront && resolve())))
  try {
    const paid = (await nativePayment()).plugin.pay(order)
    return await Promise.race([paid, silenceAfter(userReturns, order.provider)])
  } catch (error) {
    if (error instanceof PaymentError) throw error
    const { kind, message } = asDeviceError(error)
    if (kind === 'unavailable') throw paymentFailure(kind, order.provider)
    throw new PaymentError(kind, order.provider, String((error as { code?: unknown }).code ?? ''), message)
  } finally {
    stop()
  }
}

/** The local backend learns the outcome before the page does, as with a real payment service. */
async function playPayment(order: PaymentOrder) {
  const outcome = await ask('pay', order).catch(() => 'cancelled' as const)
  const body = JSON.stringify({ orderInfo: order.orderInfo, outcome })
  const told = await fetch('/sandbox/pay', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body,
  }).then(
    answer => answer.ok,
    () => false,
  )
  if (outcome === 'silence') return silenceAfter(Promise.resolve(), order.provider)
  if (outcome !== 'paid') throw paymentFailure(outcome === 'unknown-unpaid' ? 'unknown' : outcome, order.provider)
  if (!told) throw paymentFailure('offline', order.provider)
  return { result: 'success' }
}

export async function payOrder(order: PaymentOrder): Promise<{ result?: string }> {
  if (shell()) return payOnPhone(order)
  if (__FOR_LOCAL_BACKEND__) return playPayment(order)
  throw new DeviceError('unavailable', '浏览器中无法支付，请在手机App中完成')
}
