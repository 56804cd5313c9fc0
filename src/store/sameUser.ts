import { ACCESS_TOKEN, storedValue } from './cache'

/**
 * Call it before a request. The function that it returns says, once the request has settled, whether the login is still
 * the same one. If not, ignore the outcome: it may belong to somebody else.
 */
export function sameUser() {
  const token = storedValue(ACCESS_TOKEN)
  return () => storedValue(ACCESS_TOKEN) === token
}
