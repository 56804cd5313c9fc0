import { requestContext } from './context'
import { expireLogin, forceLogout, mayEndLogin, onNextTouch, withFollowers } from './login'
import { markTold, markUnsent } from './refusal'
import { addressOf, baseUrl, send, type Answer, type Call } from './transport'
import type { ApiResponse, RequestFailure } from './types'

const serverToasts: Record<string, string> = {
  400: '',
  404: '服务器走丢了，请您稍后再试',
  other: '服务端响应错误，请您稍后再试',
}

const transportToasts: Record<string, string> = {
  'request:fail timeout': '网络连接不可用，请稍后重试',
  'request:fail abort statusCode:-1 请求超时。(-1001)': '网络连接不可用，请稍后重试！！！',
  'request:fail abort statusCode:-1 timeout': '网络连接不可用，请稍后重试!',
  'request:fail': '网络连接不可用，请稍后重试',
}

const unasked = new Set<symbol>()
const askFromNow = () => unasked.clear()

/** What is requested until `work` has settled, or the user touches something, runs in the background by itself. */
export async function inBackground<Result>(work: () => Promise<Result> | Result): Promise<Result> {
  const own = Symbol()
  unasked.add(own)
  onNextTouch(askFromNow)
  try {
    return await work()
  } finally {
    unasked.delete(own)
  }
}

/** Settles by the rules for envelopes and failures; a picture resolves as its data URL. */
export async function request(call: Call): Promise<unknown> {
  const app = requestContext()
  const { custom, isBackground = unasked.size > 0 } = call.options
  const flags = custom && Object.keys(custom).length ? custom : { catch: true, toast: !isBackground }
  const address = addressOf(call)
  // Only the park's own backend decides over the session.
  const endsSession = !isBackground && mayEndLogin() && address.startsWith(`${baseUrl()}/`)
  let token = ''

  let isTold = false
  const say = (text?: string) => {
    if (!text || !flags.toast) return
    app.toast(text)
    isTold = true
  }
  const settle = (outcome: ApiResponse | RequestFailure) => {
    if (isTold) markTold(outcome)
    if (flags.catch) throw outcome
    return outcome
  }

  let answer: Answer
  let isSent = false
  try {
    if (!app.device().deviceId) await app.initDeviced()
    token = app.session().token
    isSent = globalThis.navigator?.onLine !== false
    answer = await withFollowers(send(address, call))
  } catch (error) {
    const { message } = error as Error
    say(transportToasts[message])
    const failure = { message }
    if (!isSent) markUnsent(failure)
    return settle(failure)
  }

  const { ok, body } = answer
  const envelope = body as ApiResponse | null
  if (envelope?.code === 401 || answer.status === 401) {
    const refusal = { code: 401, msg: envelope?.msg ?? '', data: null }
    // Without a session it is no expired one, and whoever has asked tells what is wrong.
    if (endsSession && token) expireLogin(token, refusal)
    throw refusal
  }
  if (!ok) {
    const status = (body as { status?: number } | null)?.status
    if (status === 500 && endsSession && token) {
      void forceLogout(token)
      isTold = true
    } else say(serverToasts[status ?? 'other'] ?? serverToasts.other)
    return settle({ status: answer.status, body })
  }

  if (body instanceof ArrayBuffer && body.byteLength) return pictureUrl(body)
  switch (envelope?.code) {
    case 0:
    case 200:
      return envelope
    case 50003:
      say(envelope.msg)
  }
  return settle(envelope?.code === undefined ? { status: answer.status, body } : envelope)
}

function pictureUrl(bytes: ArrayBuffer) {
  const text = Array.from(new Uint8Array(bytes), byte => String.fromCharCode(byte)).join('')
  return `data:image/png;base64,${btoa(text)}`
}
