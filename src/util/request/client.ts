import { requestContext } from './context'
import { checkLogin, loginFault, lostService } from './login'
import { markTold, markUnsent, refusedLogin } from './refusal'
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

let isMarked = false

/**
 * Marks the requests that `work` starts before its first `await`: they run with the option `isBackground`. Work that
 * also requests something later must pass the mark on: it reads `isInBackground()` at its start, and wraps the later
 * request in `inBackground` with this value as `isBackground`.
 */
export function inBackground<Result>(work: () => Result, isBackground = true): Result {
  const before = isMarked
  isMarked = isBackground
  try {
    return work()
  } finally {
    isMarked = before
  }
}

/** Whether a request that starts now runs in the background: if it fails, no notice may appear. */
export const isInBackground = () => isMarked

/**
 * Resolves with the envelope of a success, or with the data URL of a picture. Rejects if the request fails, unless the
 * caller has turned that off (see `custom` in `RequestOptions`).
 */
export async function request(call: Call): Promise<unknown> {
  const app = requestContext()
  const { custom, isBackground = isInBackground() } = call.options
  const flags = custom && Object.keys(custom).length ? custom : { catch: true, toast: !isBackground }
  const address = addressOf(call)
  let login = { token: '', md5UserId: '' }

  let isTold = false
  // Show no notice to users who have left the page: they would take it for a failure of the page that they are on.
  const isStillHere = app.stayingHere()
  const say = (text?: string) => {
    if (!text || !flags.toast || !isStillHere()) return
    app.toast(text)
    isTold = true
  }
  const settle = (outcome: ApiResponse | RequestFailure) => {
    if (isTold) markTold(outcome)
    if (flags.catch) throw outcome
    return outcome
  }

  let answer: Answer | Error
  let isSent = false
  try {
    if (!app.device().deviceId) await app.initDeviced()
    const { token, md5UserId } = app.session()
    login = { token, md5UserId }
    isSent = globalThis.navigator?.onLine !== false
    answer = await send(address, call)
  } catch (error) {
    answer = error as Error
  }

  const fault = answer instanceof Error ? undefined : loginFault(answer)
  // Only the park's own backend can end the login, and never by its answer to a request in the background.
  const mayEndLogin = !isBackground && !!login.token && address.startsWith(`${baseUrl()}/`)
  const isOver = await checkLogin(login, mayEndLogin ? fault : undefined, call.path)

  if (answer instanceof Error) {
    const { message } = answer
    say(transportToasts[message])
    const failure = { message }
    if (!isSent) markUnsent(failure)
    return settle(failure)
  }
  const { ok, body } = answer
  const envelope = body as ApiResponse | null
  if (fault === 401) {
    const msg = envelope?.msg ?? ''
    if (!mayEndLogin) throw { code: 401, msg, data: null }
    if (msg) return settle(refusedLogin(msg))
    say(lostService)
    return settle({ status: answer.status, body })
  }
  if (!ok) {
    const status = (body as { status?: number } | null)?.status
    if (isOver) isTold = true
    else say(serverToasts[status ?? 'other'] ?? serverToasts.other)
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
