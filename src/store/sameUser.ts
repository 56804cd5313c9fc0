import { ACCESS_TOKEN, storedValue } from './cache'

/**
 * Call it before a request. The function that it answers tells, once the request has settled, whether the same user is
 * still signed in. If not, the outcome must change nothing.
 */
export function sameUser() {
  const token = storedValue(ACCESS_TOKEN)
  return () => storedValue(ACCESS_TOKEN) === token
}
