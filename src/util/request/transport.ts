import { timeoutSignal } from '@/platform/network'
import { requestContext } from './context'
import type { RequestOptions } from './types'

export interface Call {
  method: 'GET' | 'POST'
  path: string
  query?: object
  body?: unknown
  options: RequestOptions
}

export interface Answer {
  ok: boolean
  status: number
  /** Parsed if it is JSON; otherwise the text, or the bytes of a picture. */
  body: unknown
}

/** In milliseconds. */
const defaultTimeout = 30_000

/**
 * Sends a request. Rejects if no answer comes, or if a web page comes in place of a picture; `failureMessage` chooses
 * the error's message.
 */
export async function send(address: string, call: Call): Promise<Answer> {
  try {
    const response = await fetch(address, fetchOptions(call))
    // If the backend refuses a request for a picture, it answers with JSON instead.
    const isPicture =
      call.options.responseType === 'arraybuffer' && !response.headers.get('content-type')?.includes('json')
    const body = isPicture ? await response.arrayBuffer() : parse(await response.text())
    if (response.ok && body instanceof ArrayBuffer && isWebPage(body))
      throw new Error('a web page in place of a picture')
    return { ok: response.ok, status: response.status, body }
  } catch (cause) {
    throw new Error(failureMessage(cause as Error), { cause })
  }
}

/** Recognises a web page in place of a picture: a public Wi-Fi may answer every request with its sign-in page. */
const isWebPage = (bytes: ArrayBuffer) => /^\s*</.test(new TextDecoder().decode(bytes.slice(0, 100)))

/**
 * The message for a request without an answer, by which the request client chooses its notice. The first three are for
 * time-outs: in browsers, on Android and on iOS.
 */
function failureMessage({ name, code, message }: Error & { code?: unknown }) {
  if (name === 'AbortError') return 'request:fail timeout'
  if (code === 'SocketTimeoutException') return 'request:fail abort statusCode:-1 timeout'
  if (code === 'NSURLErrorDomain' && /超时|timed out/.test(message))
    return 'request:fail abort statusCode:-1 请求超时。(-1001)'
  return 'request:fail'
}

export const baseUrl = () => `${requestContext().proxyUrl() || requestContext().apiBaseUrl()}/userapi`

export function addressOf({ path, query, options }: Call) {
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
    // Many GETs change data: none may be answered from a cache.
    cache: 'no-store',
    signal: timeoutSignal(options.timeout ?? defaultTimeout),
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

/**
 * Encodes fields for an address or a form, without those that have no value. A list becomes several pairs of the same
 * name, one for each item.
 */
function formEncode(fields: object = {}) {
  const pairs = Object.entries(fields)
    .flatMap(([name, value]) => [value].flat().map(item => [name, item]))
    .filter(([, item]) => item !== undefined && item !== null)
    .map(([name, item]) => [name, typeof item === 'object' ? JSON.stringify(item) : String(item)])
  return new URLSearchParams(pairs)
}

function parse(text: string): unknown {
  try {
    const body = JSON.parse(text)
    // Some backends send `code` as text, such as "200".
    if (typeof body?.code === 'string' && /^\d+$/.test(body.code)) body.code = Number(body.code)
    return body
  } catch {
    return text
  }
}
