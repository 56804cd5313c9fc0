import { useAppStore } from '@/store'

/** The address of a page that the backend shows without a login. The values of `query` may hold any character. */
export function publicPage(page: string, query: Record<string, string | null | undefined> = {}) {
  const address = new URL(`${useAppStore().apiBaseUrl}/userapi/common/${page}`, location.href)
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`)
  if (pairs.length) address.search = pairs.join('&')
  return address.href
}
