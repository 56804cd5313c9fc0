import { onInFront } from './app'
import { ask } from './asking'
import { pause } from './painting'
import { payProviders, type PaymentProvider } from './payProviders'
import { shell } from './shell'

/** `orderInfo` goes to the payment module as the backend has sent it. */
export interface PaymentOrder {
  provider: PaymentProvider
  orderInfo: unknown
}
/**
 * The ways in which a simulated payment can end, in a browser with the local backend. With `paid`, `unknown` and
 * `silence` (the app gets no answer), that backend records the money as paid.
 */
export type PaymentOutcome = 'paid' | 'cancelled' | 'failed' | 'unknown' | 'unknown-unpaid' | 'silence'

export const unknownResult = '支付结果未知!'

/** How a payment has failed. Only with `unknown` may the user have paid nevertheless. */
type PaymentEnd = 'cancelled' | 'failed' | 'unavailable' | 'unknown'
type Ends = Record<string, [kind: PaymentEnd, text: string]>

/** Failures that come before a payment app has opened. */
const unopened: Ends = {
  UNIMPLEMENTED: ['unavailable', '当前设备不支持该支付方式'],
  BROWSER: ['unavailable', '浏览器中无法支付，请在手机App中完成'],
}
const ends: Record<PaymentProvider, Ends> = {
  wxpay: {
    '-1': ['failed', '支付失败!'],
    '-2': ['cancelled', '支付失败,用户取消支付!'],
    '-3': ['unknown', '支付失败,发送失败!'],
    '-4': ['failed', '支付失败,授权失败!'],
    '-5': ['unavailable', '支付失败,微信不支持!'],
    '-8': ['unknown', unknownResult],
    ...unopened,
  },
  alipay: {
    6001: ['cancelled', '支付失败,用户取消支付!'],
    62001: ['cancelled', '支付失败,用户取消支付!'],
    4000: ['failed', '订单支付失败!'],
    5000: ['unknown', '支付失败,重复请求!'],
    6002: ['unknown', '支付失败,网络连接出错!'],
    6004: ['unknown', unknownResult],
    ...unopened,
  },
}

/**
 * The kind of the failure depends only on the provider's code, never on its text. A code that is missing in the table
 * `ends` means `unknown`.
 */
export class PaymentError extends Error {
  override name = 'PaymentError'
  readonly kind: PaymentEnd
  /** The message for the user. */
  readonly text: string
  constructor(
    readonly provider: PaymentProvider,
    readonly code: string,
    message = '',
    /** The provider's own answer, which may still come after the app has stopped waiting. */
    readonly late?: Promise<unknown>,
  ) {
    super(message)
    ;[this.kind, this.text] = ends[provider][code] ?? ['unknown', `支付失败,原因为: ${message}`]
  }
}

const codes = {
  cancelled: { wxpay: '-2', alipay: '6001' },
  failed: { wxpay: '-1', alipay: '4000' },
  unknown: { wxpay: '-8', alipay: '6004' },
  offline: { wxpay: '-3', alipay: '6002' },
}

export const paymentFailure = (outcome: keyof typeof codes, provider: PaymentProvider, late?: Promise<unknown>) =>
  new PaymentError(provider, codes[outcome][provider], '', late)

/**
 * The phone's payment module: a native plugin that this project does not include. Without it, Capacitor rejects every
 * call with the code "UNIMPLEMENTED".
 */
interface PaymentPlugin {
  providers: () => Promise<{ ids: PaymentProvider[] }>
  /** Rejects with an error whose `code` is the provider's own error number. */
  pay: (order: PaymentOrder) => Promise<{ result?: string }>
}
// Return the plugin inside of an object: a Capacitor plugin seems to have every property, also `then`, so that `await`
// would take it for a promise and never end.
const nativePayment = async () => {
  const { registerPlugin } = await import('@capacitor/core')
  return { plugin: registerPlugin<PaymentPlugin>('Payment') }
}

/** The payment providers that this device offers. */
export async function paymentProviders(): Promise<{ id: PaymentProvider; name: string }[]> {
  if (!shell()) return __FOR_LOCAL_BACKEND__ ? [...payProviders] : []
  const ids = await nativePayment()
    .then(({ plugin }) => plugin.providers())
    .then(
      answer => answer.ids,
      (): PaymentProvider[] => [],
    )
  return payProviders.filter(({ id }) => ids.includes(id))
}

/**
 * Milliseconds to wait for the provider's answer once the user is back from its app. After them, the result counts as
 * unknown.
 */
const longestSilence = 8000

async function payNatively(order: PaymentOrder) {
  try {
    return await (await nativePayment()).plugin.pay(order)
  } catch (error) {
    const { code = '', message = String(error) } = (error ?? {}) as { code?: unknown; message?: string }
    throw new PaymentError(order.provider, String(code), message)
  }
}

async function payOnPhone(order: PaymentOrder) {
  const answer = payNatively(order)
  let silence: ReturnType<typeof setTimeout> | undefined
  let stop = () => {}
  const noAnswer = new Promise<never>((_, reject) => {
    const giveUp = () => reject(paymentFailure('unknown', order.provider, answer))
    // Count the seconds only while this app is in front, and anew after each return: the user may go back to the
    // provider's app.
    stop = onInFront(inFront => {
      clearTimeout(silence)
      if (inFront) silence = setTimeout(giveUp, longestSilence)
    })
  })
  try {
    return await Promise.race([answer, noAnswer])
  } finally {
    clearTimeout(silence)
    stop()
  }
}

/**
 * Simulates a payment in the browser: the user chooses in a sheet how it ends. As with a real provider, the backend
 * gets the result before the page does.
 */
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
  if (outcome === 'silence') await pause(longestSilence)
  if (outcome === 'cancelled' || outcome === 'failed') throw paymentFailure(outcome, order.provider)
  if (outcome !== 'paid') throw paymentFailure('unknown', order.provider)
  if (!told) throw paymentFailure('offline', order.provider)
  return { result: 'success' }
}

export async function payOrder(order: PaymentOrder): Promise<{ result?: string }> {
  if (shell()) return payOnPhone(order)
  if (__FOR_LOCAL_BACKEND__) return playPayment(order)
  throw new PaymentError(order.provider, 'BROWSER')
}
