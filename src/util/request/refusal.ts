import type { ApiResponse } from './types'

/**
 * What the user should still read after a failed call: the backend's words for a refusal. Empty where the client has
 * shown a notice itself: expired login, code 50003, server and network failures.
 */
export function refusalText(error: unknown): string {
  const { code, msg } = (error ?? {}) as Partial<ApiResponse>
  return code === undefined || code === 401 || code === 50003 ? '' : (msg ?? '')
}

/** What stands in place of something that did not load: the backend's words, else that nothing came. */
export const failureText = (error: unknown) =>
  (error as Partial<ApiResponse> | undefined)?.msg || '加载失败，请检查网络后重试'
