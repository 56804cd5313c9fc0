import { ACCESS_TOKEN, storedValue } from './cache'

/** For an answer that may come late: tells whether who asks now is still signed in, or it belongs to nobody. */
export function sameUser() {
  const token = storedValue(ACCESS_TOKEN)
  return () => storedValue(ACCESS_TOKEN) === token
}
