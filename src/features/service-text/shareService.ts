import { publicPage } from '@/common/publicPage'
import { shareCard } from '@/platform'

/** The address of a service's public page; titles may hold any character. */
export function servicePage(name: string, query: Record<string, string | null | undefined>) {
  const pairs = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`)
  return publicPage(`${name}?${pairs.join('&')}`)
}

export const shareService = (title: string | null | undefined, link: string) =>
  shareCard({ title: title ?? '', summary: '动态分享', picture: './static/logo.png', link })
