import type { ApiResponse, RequestFailure } from './types'

const toldFailures = new WeakSet<object>()
/** Whoever shows a notice of a failure notes that, so that nobody else tells it again. */
export const markTold = (failure: object) => void toldFailures.add(failure)
export const isTold = (failure: unknown) => toldFailures.has(Object(failure))

/**
 * What the user should still read after a failed call: the backend's words, those of whoever has thrown a text, or else
 * `unexplained`. Empty where the client has told already.
 */
export function refusalText(error: unknown, unexplained = ''): string {
  if (isTold(error)) return ''
  return (typeof error === 'string' ? error : refusalCode(error) !== undefined && refusalMsg(error)) || unexplained
}

/** Whether a call has rejected with this: an envelope, a server's answer without one, or the transport's words. */
export function isRefusal(reason: unknown) {
  if (!reason || typeof reason !== 'object' || reason instanceof Error) return false
  return (
    typeof (reason as ApiResponse).code === 'number' || 'body' in reason || Object.keys(reason).join() === 'message'
  )
}

/** What stands in place of something that did not load: the backend's words or a store's, else that nothing came. */
export const failureText = (error: unknown) =>
  (typeof error === 'string' ? error : refusalMsg(error)) || '加载失败，请检查网络后重试'

/** The code with which the backend has refused; none for any other failure. */
export const refusalCode = (error: unknown) => (error as Partial<ApiResponse> | null | undefined)?.code

/** Whether the backend itself has refused. A lost answer or a server that stumbles has decided nothing. */
export function hasSaidNo(error: unknown) {
  const code = refusalCode(error)
  return code !== undefined && !(code >= 500 && code < 600)
}

const unsent = new WeakSet<object>()
/** The phone was offline, so that nobody has heard of the request. */
export const markUnsent = (failure: object) => void unsent.add(failure)

/**
 * Whether the backend may have done what was asked, though no answer of its own has come: that was lost, or a server
 * has stumbled over it.
 */
export function isUnanswered(failure: unknown) {
  if (!isRefusal(failure) || refusalCode(failure) !== undefined || unsent.has(failure as object)) return false
  const { status = 500 } = failure as RequestFailure
  return status >= 500
}

/** The backend's own words, if it gave any. */
export const refusalMsg = (error: unknown) => (error as Partial<ApiResponse> | null | undefined)?.msg
