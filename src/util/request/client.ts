import { requestContext } from './context'
import { expireLogin, forceLogout } from './login'
import { timeoutSignal, transportMessage } from './transport'
import type { ApiResponse, RequestFailure, RequestOptions } from './types'

interface Call {
  method: 'GET' | 'POST'
  path: string
  query?: object
  body?: unknown
  options: RequestOptions
}

const DEFAULT_TIMEOUT = 30_000

const SERVER_TOASTS: Record<string, string> = {
  400: '',
  404: '服务器走丢了，请您稍后再试',
  other: '服务端响应错误，请您稍后再试',
}

const TRANSPORT_TOASTS: Record<string, string> = {
  'request:fail timeout': '网络连接不可用，请稍后重试',
  'request:fail abort statusCode:-1 请求超时。(-1001)': '网络连接不可用，请稍后重试！！！',
  'request:fail abort statusCode:-1 timeout': '网络连接不可用，请稍后重试!',
  'request:fail': '登录失败，请稍后重试!',
}

/** Settles by the rules for envelopes and failures; a picture resolves as its data URL. */
export async function request(call: Call): Promise<unknown> {
  const app = requestContext()
  const { custom } = call.options
  const flags = custom && Object.keys(custom).length ? custom : { catch: true, toast: true }
  const address = addressOf(call)
  // only the park's own backend decides over the session
  const isOwnBackend = address.startsWith(`${baseUrl()}/`)
  let token = ''

  const say = (text?: string) => {
    if (text && flags.toast) app.toast(text)
  }
  const settle = (outcome: ApiResponse | RequestFailure) => {
    if (flags.catch) throw outcome
    return outcome
  }

  let response: Response
  let body: unknown
  try {
    if (!app.device().deviceId) await app.initDeviced()
    token = app.session().token
    response = await fetch(address, fetchOptions(call))
    body = call.options.responseType === 'arraybuffer' ? await response.arrayBuffer() : parse(await response.text())
  } catch (error) {
    const message = transportMessage(error)
    say(TRANSPORT_TOASTS[message])
    return settle({ message })
  }

  if (!response.ok) {
    const status = (body as { status?: number } | null)?.status
    if (status === 500 && isOwnBackend) void forceLogout(token)
    else say(SERVER_TOASTS[status ?? 'other'] ?? SERVER_TOASTS.other)
    return settle({ status: response.status, body })
  }

  if (body instanceof ArrayBuffer && body.byteLength) return pictureUrl(body)
  const envelope = body as ApiResponse
  switch (envelope?.code) {
    case 0:
    case 200:
      return envelope
    case 401:
      if (isOwnBackend) expireLogin(token)
      throw envelope
    case 50003:
      say(envelope.msg)
  }
  return settle(envelope?.code === undefined ? { status: response.status, body } : envelope)
}

const baseUrl = () => `${requestContext().proxyUrl() || requestContext().apiBaseUrl()}/userapi`

function addressOf({ path, query, options }: Call) {
  const address = /^[a-z][a-z\d+.-]*:\/\//i.test(path) ? path : `${baseUrl()}/${path.replace(/^\//, '')}`
  const search = formEncode({ ...query, ...options.params }).toString()
  return search ? `${address}${address.includes('?') ? '&' : '?'}${search}` : address
}

function fetchOptions({ method, body, options }: Call): RequestInit {
  const headers = new Headers(options.header)
  if (method === 'POST' && !headers.has('content-type')) headers.set('content-type', 'application/json')
  for (const [name, value] of Object.entries(appHeaders())) if (value) headers.set(name, value)
  const isForm = headers.get('content-type')?.startsWith('application/x-www-form-urlencoded')
  return {
    method,
    headers,
    body: method === 'GET' ? undefined : isForm ? formEncode(body as object) : JSON.stringify(body ?? {}),
    // many GETs change data: none may be answered from a cache
    cache: 'no-store',
    signal: timeoutSignal(options.timeout ?? DEFAULT_TIMEOUT),
  }
}

function appHeaders(): Record<string, string> {
  const { token, md5UserId, areaid, tenantid } = requestContext().session()
  const { deviceType, deviceSessionId } = requestContext().device()
  return {
    deviceid: deviceType,
    'x-http-app': '3',
    ...(token && { token, userId: md5UserId, areaid, tenantid }),
    ...(deviceSessionId && { deviceSessionId: `${deviceSessionId}1` }),
  }
}

/** Leaves out what has no value; lists repeat their name. */
function formEncode(fields: object = {}) {
  const pairs = Object.entries(fields)
    .flatMap(([name, value]) => [value].flat().map((item) => [name, item]))
    .filter(([, item]) => item !== undefined && item !== null)
    .map(([name, item]) => [name, typeof item === 'object' ? JSON.stringify(item) : String(item)])
  return new URLSearchParams(pairs)
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

function pictureUrl(bytes: ArrayBuffer) {
  const text = Array.from(new Uint8Array(bytes), (byte) => String.fromCharCode(byte)).join('')
  return `data:image/png;base64,${btoa(text)}`
}
