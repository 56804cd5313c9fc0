import { request } from './client'
import type { Address, Operation, RequestOptions } from './types'

export { installRequestLayer, requestContext } from './context'
export type { SessionValues } from './context'
export { inBackground, isInBackground } from './client'
export { checkLogin, lostService } from './login'
export {
  failureText,
  hasSaidNo,
  isRefusal,
  isTold,
  isUnanswered,
  markTold,
  refusalCode,
  refusalMsg,
  refusalText,
} from './refusal'
export type * from './types'

/** For requests whose caller tells the user of a failure itself, or goes on without the answer. */
export const withoutToast: RequestOptions = { custom: { catch: true, toast: false } }

/**
 * A GET operation. Its argument becomes the query, unless `path` is a function: then the argument is only in the path.
 */
export function get<Q = void, R = unknown>(
  path: string | ((argument: Q) => string),
  defaults?: RequestOptions,
): Operation<Q, R> & Address<'GET'> {
  const call = (argument?: Q, options?: RequestOptions) =>
    request({
      method: 'GET',
      path: typeof path === 'string' ? path : path(argument as Q),
      query: typeof path === 'string' ? (argument as object) : undefined,
      options: { ...defaults, ...options },
    })
  return Object.assign(call as Operation<Q, R>, { method: 'GET' as const, path })
}

/** A POST operation: the argument is sent as a JSON body. */
export function post<B = void, R = unknown>(
  path: string,
  defaults?: RequestOptions,
): Operation<B, R> & Address<'POST'> {
  const call = (argument?: B, options?: RequestOptions) =>
    request({
      method: 'POST',
      path,
      body: argument,
      options: { ...defaults, ...options },
    })
  return Object.assign(call as Operation<B, R>, { method: 'POST' as const, path })
}

/**
 * A GET operation that resolves with the data URL of a picture. It sends the headers of the app's requests, such as the
 * token, which an `<img>` could not send.
 */
export function getPicture(path: string, defaults?: RequestOptions): (() => Promise<string>) & Address<'GET'> {
  const call = () =>
    request({
      method: 'GET',
      path,
      options: { ...defaults, responseType: 'arraybuffer' },
    }) as Promise<string>
  return Object.assign(call, { method: 'GET' as const, path })
}
