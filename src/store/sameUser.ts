import { ACCESS_TOKEN, storedValue } from './cache'

/**
 * Tells after a request whether the login is still the same one. Call this before the request, and the returned
 * function when the request has settled. If that returns `false`, ignore the outcome: it may belong to somebody else.
 */
export function sameUser() {
  const token = storedValue(ACCESS_TOKEN)
  return () => storedValue(ACCESS_TOKEN) === token
}
