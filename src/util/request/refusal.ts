import type { ApiResponse, RequestFailure } from './types'

const toldFailures = new WeakSet<object>()
/** Remembers that the user has been told of this failure, so that no other part of the app shows a notice of it. */
export const markTold = (failure: object) => void toldFailures.add(failure)
export const isTold = (failure: unknown) => toldFailures.has(Object(failure))

/**
 * The text to show for a failed call: the backend's message, the thrown value if that is a text itself, or else
 * `unexplained`. Empty if the user has already read of this failure.
 */
export function refusalText(error: unknown, unexplained = ''): string {
  if (isTold(error)) return ''
  return (typeof error === 'string' ? error : refusalCode(error) !== undefined && refusalMsg(error)) || unexplained
}

/**
 * True if an error comes from a request that was refused, failed or got no answer. False for any other error, such as a
 * mistake in the program.
 */
export function isRefusal(reason: unknown) {
  if (!reason || typeof reason !== 'object' || reason instanceof Error) return false
  return (
    typeof (reason as ApiResponse).code === 'number' || 'body' in reason || Object.keys(reason).join() === 'message'
  )
}

/**
 * The text in place of a list or record that did not load: the backend's message, the thrown value if that is a text,
 * or else a general one.
 */
export const failureText = (error: unknown) =>
  (typeof error === 'string' ? error : refusalMsg(error)) || '加载失败，请检查网络后重试'

/** The number `code` in the backend's refusal, such as 300; undefined for any other failure. */
export const refusalCode = (error: unknown) => (error as Partial<ApiResponse> | null | undefined)?.code

const refusedLogins = new WeakSet<object>()
/**
 * The refusal that the request client makes of a 401 with a message while the login is still valid. Pages treat it like
 * a 403, but it says nothing about the user's rights: the service that answered may have lost the login.
 */
export function refusedLogin(msg: string): ApiResponse {
  const refusal = { code: 403, msg, data: null }
  refusedLogins.add(refusal)
  return refusal
}

/**
 * True if the backend's answer refuses the request with a `code`. A `code` from 500 to 599 does not count, since it may
 * mean a server error, nor does a 401, which is about the login, even if `refusedLogin` has turned it into a 403.
 */
export function hasSaidNo(error: unknown) {
  const code = refusalCode(error)
  return code !== undefined && code !== 401 && !(code >= 500 && code < 600) && !refusedLogins.has(Object(error))
}

const unsent = new WeakSet<object>()
/** Marks the failure of a request that has certainly not reached the backend, for instance without a network. */
export const markUnsent = (failure: object) => void unsent.add(failure)

/**
 * Whether the backend may have done what was requested, though it has not said so: the answer was lost, or a server has
 * failed (HTTP status 500 or above).
 */
export function isUnanswered(failure: unknown) {
  if (!isRefusal(failure) || refusalCode(failure) !== undefined || unsent.has(failure as object)) return false
  const { status = 500 } = failure as RequestFailure
  return status >= 500
}

/** The message that the backend sent with its refusal, if any. */
export const refusalMsg = (error: unknown) => (error as Partial<ApiResponse> | null | undefined)?.msg
